import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { COLOR_ERROR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CodeTextInput } from '@/ui/inputs/CodeTextInput';
import type { TextInputFieldProps } from '@/ui/inputs/TextInputField';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { pageStyles } from './pageStyles';

type Props = TextInputFieldProps & { label: TextKey; error?: string };

/** A box to type in, with its label above and what is wrong below. */
export function Field({ label, error, textStyle, ...input }: Props) {
  const errorLine = useErrorLine(error);
  return (
    <View style={pageStyles.apart}>
      <AppText style={pageStyles.label}>{strings(label)}</AppText>
      <CodeTextInput
        {...errorLine.field}
        {...input}
        accessibilityLabel={strings(label)}
        textStyle={[styles.box, textStyle]}
      />
      {!!error && (
        <AppText {...errorLine.line} style={styles.error}>
          {error}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: normalize(10), borderRadius: normalize(8), fontFamily: Gilroy.Medium },
  error: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    color: COLOR_ERROR_TEXT,
  },
});
