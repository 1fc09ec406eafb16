import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { NOT_ENOUGH_BALANCE_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';

const { paymentSuccess: PaymentSuccess } = images.svgImages;

type TopUpProps = BottomSheetProps & {
  balance: number;
  required: number;
  confirmTopUp: () => void;
  cancel: () => void;
};

export const SimSwapTopUpSheet = ({ balance, required, confirmTopUp, cancel, ...sheet }: TopUpProps) => (
  <BottomSheet {...sheet} name={strings('sim_swap_top_up')}>
    <SheetText style={[styles.text, styles.balance]} testID="TopUpBalanceInfoTextID">
      {formate(strings('sim_swap_topup_sheet_balance_info'), getPrice(balance))}
    </SheetText>
    <SheetText style={styles.text} testID="TopUpBalanceAmountTextID">
      {formate(strings('sim_swap_amount_needed'), getPrice(required - balance))}
    </SheetText>
    <SheetButton
      text={strings('sim_swap_top_up')}
      onPress={confirmTopUp}
      testID="TopUpSimSwapID"
      textTestID="TopUpSimSwapTextID"
    />
    <SheetLink
      text={strings('data_transfer_summary_cancel')}
      onPress={cancel}
      style={styles.link}
      testID="DataTransferSummaryCancelID"
      textTestID="DataTransferSummaryCancelTextID"
    />
  </BottomSheet>
);

type LeaveProps = BottomSheetProps & { confirm: () => void; dismiss: () => void };

export const SimSwapLeaveSheet = ({ confirm, dismiss, ...sheet }: LeaveProps) => (
  <BottomSheet {...sheet} name={strings('sim_swap_warn')}>
    <SheetText style={styles.text} testID="BttmSheetSimSwapWarningTextID">
      {strings('sim_swap_warn')}
    </SheetText>
    <SheetButton
      text={strings('sim_swap_confirm')}
      onPress={confirm}
      testID="BttmSheetSimSwapConfirmPressID"
      textTestID="BttmSheetSimSwapConfirmTextID"
    />
    <SheetLink
      text={strings('sim_swap_dismiss')}
      onPress={dismiss}
      style={styles.link}
      testID="BttmSheetSimSwapDismissPressID"
      textTestID="BttmSheetSimSwapDismissTextID"
    />
  </BottomSheet>
);

export const SimSwapPaymentSuccessSheet = ({
  onNext,
  ...sheet
}: BottomSheetProps & { onNext: () => void }) => (
  <BottomSheet {...sheet} name={strings('sim_swap_payment_success')}>
    <PaymentSuccess width={normalize(100)} height={normalize(100)} style={styles.picture} />
    <SheetTitle testID="PaymentSuccessTextID">{strings('sim_swap_payment_success')}</SheetTitle>
    <SheetText style={styles.text} testID="PaymentSuccessSubTextID">
      {strings('sim_swap_payment_sub')}
    </SheetText>
    <SheetButton
      text={strings('Next')}
      onPress={onNext}
      testID="PaymentSuccessNextID"
      textTestID="PaymentSuccessNextTextID"
    />
  </BottomSheet>
);

const styles = StyleSheet.create({
  text: { marginTop: normalize(15), fontFamily: Gilroy.Medium },
  balance: { fontFamily: Gilroy.Bold, color: NOT_ENOUGH_BALANCE_TEXT_COLOR },
  link: { paddingTop: 0, paddingBottom: normalize(30) },
  picture: { alignSelf: 'center', marginVertical: normalize(15) },
});
