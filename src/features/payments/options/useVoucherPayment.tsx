import AsyncStorage from '@react-native-async-storage/async-storage';
import { type ComponentProps, type Ref, useRef, useState } from 'react';
import { planSelectionRequest } from '@/features/catalogue/state/catalogue';
import { isBegunWithVouchers } from '@/features/newLine/state/userSession';
import { bonusForVouchers, readBonusTable } from '@/features/topUp/state/rechargeBonus';
import { strings } from '@/i18n/locale';
import { trackEvent, trackScreen } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { getPrice } from '@/services/format/prices';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { CHECKOUT_SUMMARY } from '@/services/routes';
import { logEventInUXCam } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useOnFocus } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { PaymentOptionsParams } from '../routeParams';
import { VoucherBottomSheet, type VoucherSheetHandle } from '../shared/VoucherBottomSheet';
import { VoucherPaymentStatusView } from '../shared/VoucherPaymentStatusView';
import type { RefusedCode } from '../state/refusedCode';
import { type Redemption, redeemVouchers, sumOfPrices, type VoucherListItem } from '../state/vouchers';
import { METHODS } from './methods';
import { codesOf, readPayer } from './methodStarts';
import { findObstacle, type PaymentObstacle } from './placeLineOrder';

type Owner = {
  params: PaymentOptionsParams;
  offerRemoval: (code: RefusedCode) => void;
  onSheetClose: () => void;
  onObstacle: (obstacle: PaymentObstacle) => void;
  onComplete: () => void;
};

type Reason = PaymentObstacle | RefusedCode | 'unconfirmed';

type Payment = {
  vouchers: VoucherListItem[];
  need: number;
  isVoucherUsed: boolean;
  params: PaymentOptionsParams;
};

async function redeemForLine({
  vouchers,
  need,
  isVoucherUsed,
  params,
}: Payment): Promise<Outcome<Redemption, Reason>> {
  const payer = await readPayer();
  const { msisdn, email, accountId } = payer;
  const { journeyType } = getState().journeyReducer;
  const stopped = await findObstacle({ journeyType, params }, payer);
  if (stopped) return stopped;

  const orderId = await AsyncStorage.getItem('orderId');
  if (!orderId) return failed();
  return redeemVouchers({
    msisdn,
    listOfValidVouchers: vouchers,
    userId: email,
    orderId,
    need,
    journeyType: 'ONBOARDING',
    isVoucherUsed,
    ...codesOf(params, accountId),
  });
}

const bonusOf = (vouchers: VoucherListItem[]) =>
  bonusForVouchers(readBonusTable(getState().planSelectionReducer.response), vouchers);

/** Paying with vouchers, at once or in parts. After the first one, only vouchers can pay the rest. */
export function useVoucherPayment({ params, offerRemoval, onSheetClose, onObstacle, onComplete }: Owner) {
  const navigation = useAppNavigation();
  const voucherSheetRef = useRef<VoucherSheetHandle>(null);
  const voucherSuccessSheetRef = useRef<SheetHandle>(null);
  const voucherFailureSheetRef = useRef<SheetHandle>(null);
  const [payer, setPayer] = useState({ msisdn: '', email: '' });
  const [credited, setCredited] = useState(0);
  // He may come back to this page with another number.
  useOnFocus(() => readPayer().then(setPayer, logError));

  const amountDue = Math.max(0, Number(params.amount ?? 0));
  const isVoucherUsed = isBegunWithVouchers(params.orderDetailsDTO);

  // Only the checkout can tell what is left to pay: more would be asked for here than is due.
  const leaveInDoubt = () => alertUnconfirmed('payment', () => navigation.popTo(CHECKOUT_SUMMARY));

  const request = useRequest(redeemForLine, {
    onAnswer: ({ paid, unpaid, isInDoubt }, { need }) => {
      const [sum, bonus] = [sumOfPrices(paid), bonusOf(paid)];
      appEventBus.emit('disable_back_on_voucher_payment', true);
      // In the params: the checkout replaces them when it comes back to this page with a changed order.
      navigation.setParams({ amount: need - sum, orderDetailsDTO: { voucherUsed: true } });
      setCredited(Math.max(0, sum - need) + bonus);
      trackEvent(strings('event_voucher_top-up'), {
        voucher_top_up_amount: getPrice(sum),
        voucher_top_up_bonusAmount: getPrice(bonus),
      });
      if (sum >= need) logEventInUXCam(METHODS.voucher.event);
      if (isInDoubt && sum < need) return leaveInDoubt();
      if (isInDoubt) alertUnconfirmed('payment');
      if (unpaid.length) voucherSheetRef.current?.showUnredeemed(unpaid, need - sum);
      else voucherSuccessSheetRef.current?.open();
    },
    onError: reason => {
      if (!reason || (typeof reason === 'object' && reason.is === 'failure'))
        voucherFailureSheetRef.current?.open();
      else if (typeof reason === 'object') onObstacle(reason);
      else if (reason === 'unconfirmed') leaveInDoubt();
      else offerRemoval(reason);
    },
  });

  const completeIfPaid = () => amountDue <= 0 && onComplete();

  return {
    amountDue,
    isVoucherUsed,
    isBusy: request.isBusy,
    open: () => {
      // The catalogue tells what bonus a voucher earns.
      if (!getState().planSelectionReducer.response) planSelectionRequest();
      voucherSheetRef.current?.open();
      trackScreen(strings('screen_qelo_sim_voucher'));
    },
    sheets: (
      <>
        <VoucherBottomSheet
          ref={voucherSheetRef}
          sourceMsisdn={payer.msisdn}
          emailId={payer.email}
          requiredAmount={amountDue}
          onUseVoucher={() => logEventInUXCam(METHODS.voucher.event)}
          onPayWithVouchers={vouchers => {
            voucherSheetRef.current?.close();
            request.send({ vouchers, need: amountDue, isVoucherUsed, params });
          }}
          onSheetClose={() => {
            onSheetClose();
            completeIfPaid();
          }}
        />
        <StatusSheet
          ref={voucherSuccessSheetRef}
          success
          credited={credited}
          stillDue={amountDue}
          onClose={completeIfPaid}
        />
        <StatusSheet ref={voucherFailureSheetRef} success={false} />
      </>
    ),
  };
}

type StatusProps = ComponentProps<typeof VoucherPaymentStatusView> & {
  ref: Ref<SheetHandle>;
  onClose?: () => void;
};

const StatusSheet = ({ ref, onClose, ...payment }: StatusProps) => (
  <RatioBottomSheet
    ref={ref}
    onClose={onClose}
    name={strings('checkout_payment_options_voucher')}
    heightRatio={0.35}
    RenderComponent={() => <VoucherPaymentStatusView {...payment} />}
  />
);
