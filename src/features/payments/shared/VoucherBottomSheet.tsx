import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { strings } from '@/i18n/locale';
import { openAppSettings } from '@/services/device/access';
import { showAlert } from '@/services/device/alert';
import { checkMultiplePermissions } from '@/services/device/permissions';
import { useAppNavigation } from '@/services/navigation';
import { VOUCHER_SCANNING_SCREEN } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { normalize } from '@/theme/sizes';
import { useOnChange } from '@/ui/hooks/timing';
import { screenHeight } from '@/ui/screenHeight';
import { framedLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import {
  actionClearNavigationVoucherScreen,
  actionGotoVoucherScanScreen,
  type VoucherListItem,
} from '../state/vouchers';
import { useVoucherEntry } from '../voucherSheet/useVoucherEntry';
import { VoucherEntryView } from '../voucherSheet/VoucherEntryView';

export type VoucherSheetHandle = SheetHandle & {
  /** After a redemption in part: opens with the vouchers that were not taken. `remaining` is below 0 when overpaid. */
  showUnredeemed: (vouchers: VoucherListItem[], remaining: number) => void;
};

type Props = {
  ref?: Ref<VoucherSheetHandle>;
  heightRatio?: number;
  /** The number that the vouchers are for. */
  sourceMsisdn?: string;
  /** Of a newcomer, who has no profile yet. */
  emailId?: string;
  requiredAmount?: number;
  /** Takes vouchers although nothing is due. */
  simpleTopUp?: boolean;
  isCreatingProductOrder?: boolean;
  voucherList?: VoucherListItem[];
  /** The first voucher is being checked. */
  onUseVoucher?: () => void;
  /** The owner redeems them with `redeemVouchers`, and closes the sheet. */
  onPayWithVouchers: (vouchers: VoucherListItem[]) => void;
  /** "Cancel" was pressed, which closes the sheet. */
  onCancel?: () => void;
  onSheetClose?: () => void;
};

const askForCamera = async () => {
  const isAllowed = await checkMultiplePermissions(['camera']);
  if (!isAllowed) {
    showAlert(strings('permission_request'), strings('camera_permission_barcode_open_settings_msg'), [
      { text: strings('cancel') },
      { text: strings('go_to_settings'), onPress: openAppSettings },
    ]);
  }
  return isAllowed;
};

/** Two vouchers, their sum and a refusal fit in, also on a narrow phone: its rows are no lower. */
const TALL = Math.max(normalize(500), 480);

/** Collects the vouchers of one payment, typed or scanned. */
export function VoucherBottomSheet({ ref, sourceMsisdn = '', emailId, requiredAmount = 0, ...props }: Props) {
  const navigation = useAppNavigation();
  const sheet = useRef<SheetHandle>(null);
  const [isTall, setIsTall] = useState(false);
  const { isVoucherPaymentInProgress } = useSlice('voucherPaymentReducer');
  const { isNavigationFromScanScreen, isListOfVouchers } = useSlice('voucherScanScreenNavReducer');

  const close = () => sheet.current?.close();
  const openTall = () => {
    setIsTall(true);
    sheet.current?.open();
  };
  const entry = useVoucherEntry({
    msisdn: sourceMsisdn,
    requiredAmount,
    voucherList: props.voucherList,
    onFirstCheck: () => {
      setIsTall(true);
      props.onUseVoucher?.();
    },
    onRefusal: openTall,
    onPay: props.onPayWithVouchers,
  });

  useImperativeHandle(ref, () => ({
    open: () => sheet.current?.open(),
    close,
    showUnredeemed: (vouchers, remaining) => {
      entry.show(vouchers, remaining);
      openTall();
    },
  }));

  const scan = async () => {
    entry.cancelPress();
    if (!(await askForCamera())) return;
    dispatchAction(actionGotoVoucherScanScreen(entry.endPartial()));
    close();
    navigation.navigate(VOUCHER_SCANNING_SCREEN, emailId ? { msisdn: sourceMsisdn, emailId } : undefined);
  };

  useOnChange(isNavigationFromScanScreen, isBack => {
    if (!isBack) return;
    entry.show(isListOfVouchers);
    openTall();
    dispatchAction(actionClearNavigationVoucherScreen());
  });

  const usualHeight = screenHeight() * (props.heightRatio ?? 0.5);
  return (
    <Sheet
      ref={sheet}
      name={strings('voucher_call_scan')}
      height={isTall ? Math.max(usualHeight, TALL) : usualHeight}
      openDuration={250}
      animationType="fade"
      closeOnDragDown
      dragFromTopOnly
      customStyles={framedLook}
      onClosing={entry.cancelPress}
      onClose={() => {
        entry.clear();
        setIsTall(false);
        props.onSheetClose?.();
      }}
    >
      <VoucherEntryView
        entry={entry}
        isLoading={entry.isChecking || isVoucherPaymentInProgress || Boolean(props.isCreatingProductOrder)}
        takesVouchers={props.simpleTopUp || requiredAmount > 0}
        onScanAction={scan}
        onCancel={() => {
          close();
          props.onCancel?.();
        }}
      />
    </Sheet>
  );
}
