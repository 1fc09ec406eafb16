import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { writeClipboard } from '@/services/device/clipboard';
import { BOX_BORDER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { DigitGroups } from '@/ui/codeEntry/DigitGroups';

const PIN_LENGTH = 16;

type Props = {
  value: string;
  editable: boolean;
  onAcceptance: (code: string, isComplete: boolean) => void;
};

export const VoucherPinInput = ({ value, editable, onAcceptance }: Props) => (
  <View style={styles.row}>
    <DigitGroups
      value={value}
      length={PIN_LENGTH}
      onChange={(code, isPaste) => {
        // A PIN is money, and other apps can read the clipboard.
        if (isPaste) writeClipboard('');
        onAcceptance(code, code.length === PIN_LENGTH);
      }}
      fieldProps={box => ({
        accessibilityLabel: `${strings('voucher_call_scan')} ${box + 1}/4`,
        editable,
        style: styles.box,
        testId: 'VoucherInputBoxID',
      })}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  box: {
    width: normalize(65),
    height: normalize(50),
    padding: 0,
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: 10,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(20),
    textAlign: 'center',
  },
});
