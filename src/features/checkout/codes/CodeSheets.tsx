import { StyleSheet } from 'react-native';
import { RemovePromoCodeSheet } from '@/features/payments/shared/RemovePromoCodeSheet';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { isIos } from '@/services/device/platform';
import { COLOR_ERROR_TEXT, DUE_BALACE_BG, VAT_BG_COLOR_CS_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { CodeTextInput } from '@/ui/inputs/CodeTextInput';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetTitle } from '@/ui/sheets/parts';
import { Spacer } from '@/ui/Spacer';
import { codeKinds } from '../shared/codeKinds';
import type { Codes } from './useCodes';

const Gift = extraImages.gift;
const SHEET_HEIGHT = normalize(isIos ? 440 : 375);

function CodeEntrySheet({ codes: { entrySheet, entry, type, submit } }: { codes: Codes }) {
  const title = strings(codeKinds[entry.kind].entryTitle);
  const error = entry.error && strings(entry.error);
  const { field, line } = useErrorLine(error);
  const [width, height] = isAppLangKurdish() ? [80, 94] : [120, 134];
  return (
    <CardSheet
      ref={entrySheet}
      name={title}
      height={SHEET_HEIGHT}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
    >
      <Gift width={normalize(width)} height={normalize(height)} />
      <SheetTitle style={styles.title} testID="csPromocodeTitleTxtId">
        {title}
      </SheetTitle>
      <CodeTextInput
        {...field}
        value={entry.text}
        onChangeText={type}
        onSubmitEditing={submit}
        returnKeyType="done"
        autoCapitalize="none"
        placeholder={strings('checkout_summary_refferal_placeholder')}
        accessibilityLabel={title}
        textStyle={styles.input}
        testId="csPromocodeInputId"
      />
      {error ? (
        <AppText {...line} style={styles.error} testID="csVoucherErrorTxtId">
          {error}
        </AppText>
      ) : (
        <Spacer size={20} />
      )}
      <Button
        text={strings('checkout_summary_submit_button')}
        onPress={submit}
        isShadow={false}
        style={[styles.submit, { backgroundColor: entry.text ? VAT_BG_COLOR_CS_V2 : DUE_BALACE_BG }]}
        testID="csVoucherSubmitBtnId"
      />
    </CardSheet>
  );
}

export function CodeSheets({ codes }: { codes: Codes }) {
  const { removeSheet, removal, confirmRemoval } = codes;
  const { removeTitle, removeQuestion, expired } = codeKinds[removal.kind];
  return (
    <>
      <CodeEntrySheet codes={codes} />
      <RemovePromoCodeSheet
        ref={removeSheet}
        couponCode={removal.code}
        titleText={strings(removeTitle)}
        message={strings(removal.isExpired ? expired : removeQuestion)}
        onConfirmButtonPress={confirmRemoval}
        onCancelButtonPress={() => removeSheet.current?.close()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: normalize(12), fontSize: normalize(18) },
  input: {
    alignSelf: 'stretch',
    borderRadius: 6,
    fontFamily: Gilroy.Medium,
    textAlign: 'center',
    writingDirection: 'ltr',
  },
  error: {
    minHeight: normalize(20),
    paddingTop: 3,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    color: COLOR_ERROR_TEXT,
  },
  submit: { width: '100%', marginTop: 4 },
});
