import { type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import { COLOR_WHITE, LIGHT_VIOLET_COLOR, SIM_BORDER_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { DigitGroups } from '@/ui/codeEntry/DigitGroups';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { boxedField } from '@/ui/inputs/LabelledTextInput';
import { LeftToRight } from '@/ui/LeftToRight';
import { Loading } from '@/ui/loaders/Loading';
import { floatingLook } from '@/ui/sheets/looks';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

const boxTestIds = [
  'BttmSheetVerifyFirstTextInput',
  'BttmSheetVerifySecondTextInput',
  'BttmSheetVerifyThirdTextInput',
  'BttmSheetVerifyFourthTextInput',
  'BttmSheetVerifyFiveTextInput',
];
const ICCID_LENGTH = 19;

type Props = {
  ref: Ref<SheetHandle>;
  isValidating: boolean;
  onNumberEntered?: (iccid: string) => void;
  onScanPressed?: () => void;
  errorMsg?: string | false;
  /** The code may well be right: the button sends it again. */
  canRetry?: boolean;
  onErrorDismiss?: () => void;
};

/** Takes the 19 digits of a SIM, and shows that they are being checked. */
export function VerifySimSheet({
  ref,
  isValidating,
  onNumberEntered,
  onScanPressed,
  errorMsg,
  canRetry,
  onErrorDismiss,
}: Props) {
  const [iccid, setIccid] = useState('');
  const fields = useRef<{ focus: () => void }>(null);
  const offersRetry = canRetry && iccid.length === ICCID_LENGTH;

  const change = (typed: string, isPaste: boolean) => {
    // Some cards print a twentieth digit, which checks the others. Whoever types it has sent the first 19 before.
    const code = isPaste ? typed.slice(0, ICCID_LENGTH) : typed;
    setIccid(code);
    if (code.length === ICCID_LENGTH) onNumberEntered?.(code);
  };

  const dismissError = () => {
    setIccid('');
    fields.current?.focus();
    onErrorDismiss?.();
  };

  const form = (
    <View style={styles.form}>
      <SheetTitle>{strings('verify_sim')}</SheetTitle>
      <SheetText style={styles.text}>{strings('verify_sim_scan_barcode_msg')}</SheetText>
      <LeftToRight style={styles.boxes}>
        <DigitGroups
          ref={fields}
          value={iccid}
          length={ICCID_LENGTH}
          onChange={change}
          fieldProps={box => ({
            accessibilityLabel: formate(strings('spoken_sim_code_group'), box + 1, boxTestIds.length),
            textStyle: [boxedField, styles.box],
            testId: boxTestIds[box],
          })}
        />
      </LeftToRight>
      <View style={styles.errorPlace}>
        {!!errorMsg && (
          <ErrorBanner text={errorMsg} onDismiss={dismissError} crossTestId="verifySimErrorDismissID" />
        )}
      </View>
      <FilledBorderButton
        title={strings(offersRetry ? 'try_again' : 'scan_barcode_text')}
        onTap={offersRetry ? () => onNumberEntered?.(iccid) : onScanPressed}
        style={styles.scan}
        testId="BttmSheetVerifyScamCodeButton"
      />
    </View>
  );

  return (
    <Sheet
      ref={ref}
      name={strings('verify_sim')}
      height={normalize(isIos ? 390 : 360)}
      openDuration={250}
      closeDuration={250}
      animationType="fade"
      closeOnDragDown
      customStyles={floatingLook}
      onOpen={() => setIccid('')}
    >
      {isValidating ? <Progress /> : form}
    </Sheet>
  );
}

const ringColors = [VIOLET_COLOR, LIGHT_VIOLET_COLOR, COLOR_WHITE];

const Progress = () => (
  <View style={styles.progress}>
    <Loading ringWidth={10} showBackCircle={false} linearGradientColor={ringColors} />
    <SheetText role="alert">{strings('sim_validating_msg')}</SheetText>
  </View>
);

const styles = StyleSheet.create({
  form: { flex: 1, justifyContent: 'space-between', paddingTop: normalize(12) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  boxes: { flexDirection: 'row', gap: 5 },
  box: { flex: 1, minWidth: 0, paddingHorizontal: 0, borderColor: SIM_BORDER_COLOR, textAlign: 'center' },
  errorPlace: { minHeight: normalize(60), justifyContent: 'center' },
  scan: { width: '100%' },
  progress: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: normalize(24) },
});
