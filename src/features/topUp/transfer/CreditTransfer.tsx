import { reloadLine } from '@/features/line/state/reloadLine';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { getFormattedPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { CREDIT_TRANSFER_OTP_VALIDATION } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { CREDIT_GIFT_ITEM, creditGiftBody } from '../state/giftBodies';
import { announceCreditGift } from '../state/transfers';
import { creditAllowance } from './allowances';
import { TransferPage } from './TransferPage';
import { refusalSheetOf, useTransfer } from './useTransfer';

const selectServiceFee = ({ productCatalogReducer: { catalogItemsData } }: AppState) => {
  const item = catalogItemsData?.Results?.find(
    ({ CatalogItemId }) => String(CatalogItemId) === CREDIT_GIFT_ITEM,
  );
  return Number(item?.TemplateAttr?.ServiceFee) || 0;
};

const selectHandedOver = ({ paymentTransferReducer: { isSuccess, responsePayment } }: AppState) =>
  isSuccess ? responsePayment : null;

/** Sends a part of the balance to another subscriber. The code screen confirms it, and the result shows here. */
export function CreditTransfer({ navigation, route }: ScreenProps<'CREDIT_TRANSFER'>) {
  const msisdn = route.params?.profile?.phoneNo ?? '';
  const serviceFee = useAppSelector(selectServiceFee);

  const host = useTransfer({
    mode: 'credit',
    msisdn,
    readAllowance: creditAllowance,
    onReceiverFound: (gift): void => void announcement.send(creditGiftBody(gift)),
  });

  const announcement = useRequest(announceCreditGift, {
    onAnswer: (_answer, data) => navigation.navigate(CREDIT_TRANSFER_OTP_VALIDATION, { data, msisdn }),
    onError: failure => {
      const refusal = refusalSheetOf(failure);
      if (refusal === 'notSubscriber') host.show(refusal);
      else host.showAndReset(refusal);
      reloadLine();
    },
  });

  useOnChange(useAppSelector(selectHandedOver), answer => {
    if (!answer || !host.submitted) return;
    const result = answer.data?.ResponseList?.[1];
    if (!result) {
      reloadLine();
      return host.show('wentWrong');
    }
    if (result.Result !== 0) return host.show('cannotReceive');

    const { amount, numberText, firstName } = host.submitted;
    trackEvent(strings('event_credit_sent'), {
      credit_transfer_amount: `${getFormattedPrice(amount)} IQD`,
      msisdn: numberText,
      firstName,
    });
    logEventInUXCam(UxCamEvents.CrdtTransfer);
    host.show('success');
    reloadLine();
  });

  return (
    <TransferPage
      host={host}
      serviceFee={serviceFee}
      isSending={announcement.isBusy}
      onDone={navigation.goBack}
    />
  );
}
