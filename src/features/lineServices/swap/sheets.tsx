import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { formate } from '@/services/format/formate';
import { formatBalance, getPrice } from '@/services/format/prices';
import { NOT_ENOUGH_BALANCE_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';

const { paymentSuccess: PaymentSuccess } = images.svgImages;

/** The test ids of a control and of its text. */
type Answer = { text: TextKey; onPress: () => void; ids: [string, string] };
type QuestionProps = BottomSheetProps & { yes: Answer; no: Answer };

const control = ({ text, onPress, ids: [testID, textTestID] }: Answer) => ({
  text: strings(text),
  onPress,
  testID,
  textTestID,
});

const Question = ({ yes, no, children, ...sheet }: QuestionProps) => (
  <BottomSheet {...sheet}>
    {children}
    <SheetButton {...control(yes)} />
    <SheetLink {...control(no)} style={styles.link} />
  </BottomSheet>
);

type TopUpProps = BottomSheetProps & {
  balance: number;
  required: number;
  confirmTopUp: () => void;
  cancel: () => void;
};

export const SimSwapTopUpSheet = ({ balance, required, confirmTopUp, cancel, ...sheet }: TopUpProps) => (
  <Question
    {...sheet}
    name={strings('sim_swap_top_up')}
    yes={{ text: 'sim_swap_top_up', onPress: confirmTopUp, ids: ['TopUpSimSwapID', 'TopUpSimSwapTextID'] }}
    no={{
      text: 'data_transfer_summary_cancel',
      onPress: cancel,
      ids: ['DataTransferSummaryCancelID', 'DataTransferSummaryCancelTextID'],
    }}
  >
    <SheetText style={[styles.text, styles.balance]} testID="TopUpBalanceInfoTextID">
      {formate(strings('sim_swap_topup_sheet_balance_info'), formatBalance(balance))}
    </SheetText>
    <SheetText style={styles.text} testID="TopUpBalanceAmountTextID">
      {formate(strings('sim_swap_amount_needed'), getPrice(required - balance))}
    </SheetText>
  </Question>
);

type LeaveProps = BottomSheetProps & { confirm: () => void; dismiss: () => void };

export const SimSwapLeaveSheet = ({ confirm, dismiss, ...sheet }: LeaveProps) => (
  <Question
    {...sheet}
    name={strings('sim_swap_warn')}
    yes={{
      text: 'sim_swap_confirm',
      onPress: confirm,
      ids: ['BttmSheetSimSwapConfirmPressID', 'BttmSheetSimSwapConfirmTextID'],
    }}
    no={{
      text: 'sim_swap_dismiss',
      onPress: dismiss,
      ids: ['BttmSheetSimSwapDismissPressID', 'BttmSheetSimSwapDismissTextID'],
    }}
  >
    <SheetText style={styles.text} testID="BttmSheetSimSwapWarningTextID">
      {strings('sim_swap_warn')}
    </SheetText>
  </Question>
);

export const SimSwapPaymentSuccessView = ({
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
