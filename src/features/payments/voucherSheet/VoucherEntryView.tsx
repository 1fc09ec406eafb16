import { ActivityIndicator, Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { SheetText } from '@/ui/sheets/parts';
import { Pill } from './Pill';
import type { VoucherEntry } from './useVoucherEntry';
import { VoucherList } from './VoucherList';
import { VoucherPinInput } from './VoucherPinInput';

type Props = {
  entry: VoucherEntry;
  isLoading: boolean;
  /** False when nothing is left to pay. */
  takesVouchers: boolean;
  onScanAction: () => void;
  onCancel: () => void;
};

export const VoucherEntryView = ({ entry, isLoading, takesVouchers, onScanAction, onCancel }: Props) => (
  <View style={styles.body}>
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.scrolled}>
      <Pressable
        accessible={false}
        focusable={false}
        style={StyleSheet.absoluteFill}
        onPress={Keyboard.dismiss}
        testID="VoucherViewKeyboardDismissID"
      />
      <SheetText testID="VoucherViewCallScanID">{strings('voucher_call_scan')}</SheetText>
      <VoucherPinInput
        value={entry.value}
        editable={takesVouchers}
        onAcceptance={entry.onEnteringValidDigits}
      />
      {!!entry.errorMsg && (
        <ErrorBanner
          hasMark
          text={entry.errorMsg}
          onDismiss={entry.dismissError}
          testID="VoucherViewErrorMsgID"
          crossTestId="VoucherViewIsInvalidVoucherID"
        />
      )}
      <View style={styles.buttons}>
        <Pill
          text={strings('voucher_call_to_use')}
          style={styles.check}
          disabled={!entry.canCheck || !takesVouchers}
          onPress={() => !isLoading && entry.press('check')}
          testID="VoucherViewUseVoucherID"
          textTestID="VoucherViewCallToUseID"
        />
        <Pill
          look="outlined"
          text={strings('voucher_scan')}
          style={styles.scan}
          disabled={!takesVouchers}
          onPress={() => !isLoading && onScanAction()}
          testID="VoucherViewScanID"
        />
      </View>
      {isLoading && (
        <ActivityIndicator size="large" color={VIOLET_COLOR} aria-label={strings('loader_loading_message')} />
      )}
      {!isLoading && entry.list.length > 0 && <VoucherList entry={entry} />}
    </ScrollView>
    <Pill
      text={strings('voucher_pay')}
      disabled={!entry.canPay}
      onPress={() => !isLoading && entry.press('pay')}
      testID="VoucherViewOnPayWithVoucherID"
      textTestID="VoucherViewPayTextID"
    />
    <Pill
      look="plain"
      text={strings('cancel')}
      onPress={onCancel}
      testID="VoucherViewOnCancelVoucherID"
      textTestID="VoucherViewCancelTextID"
    />
  </View>
);

const styles = StyleSheet.create({
  body: { flex: 1, gap: 6, paddingHorizontal: normalize(24), paddingVertical: 8 },
  scrolled: { flexGrow: 1, gap: 10 },
  buttons: { flexDirection: 'row', gap: 10 },
  check: { flex: 3 },
  scan: { flex: 2 },
});
