import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import {
  COLOR_BLACK,
  COLOR_WHITE,
  HOME_AUTO_RENEW_BG_COLOR,
  PASSWORD_RULE_GREEN_COLOR,
  VIOLET_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';

const { TickGrey, TickGreen, CrossRed } = images.svgImages;

const rules: { text: TextKey; testID: string; isMet: (password: string) => boolean }[] = [
  { text: 'change_password_rule_1', testID: 'PasswordRule1ID', isMet: password => password.length >= 8 },
  { text: 'change_password_rule_2', testID: 'PasswordRule2ID', isMet: password => /[0-9]/.test(password) },
  { text: 'change_password_rule_3', testID: 'PasswordRule3ID', isMet: password => /[A-Z]/.test(password) },
];

const getPasswordruleIcon = (password: string, isMet: boolean) => {
  if (!password) return TickGrey;
  return isMet ? TickGreen : CrossRed;
};

type Props = { password?: string; style?: StyleProp<ViewStyle>; isNew?: boolean };

/** Tells, while a new password is typed, which rules it meets. `isValidPassword` decides. */
export function PasswordRule({ password = '', style, isNew = true }: Props) {
  return (
    <View style={[styles.box, isNew ? styles.newBox : styles.framedBox, style]}>
      <AppText style={[styles.title, isNew && styles.violet]} testID="PasswordRuleTitleID">
        {strings('change_password_reules_title')}
      </AppText>
      {rules.map(({ text, testID, isMet }) => {
        const isFulfilled = isMet(password);
        const Icon = getPasswordruleIcon(password, isFulfilled);
        return (
          <View key={text} style={styles.rule}>
            <Icon />
            <AppText
              style={[styles.text, isNew ? styles.violet : !!password && isFulfilled && styles.met]}
              testID={testID}
            >
              {strings(text)}
            </AppText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: normalize(15), borderRadius: 5 },
  newBox: { backgroundColor: COLOR_WHITE },
  framedBox: { borderWidth: 2, borderColor: HOME_AUTO_RENEW_BG_COLOR },
  title: {
    marginBottom: normalize(8),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(14),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
  rule: { flexDirection: 'row', alignItems: 'center', gap: normalize(8) },
  text: {
    flexShrink: 1,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    lineHeight: normalize(20),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
  violet: { color: VIOLET_COLOR_V2 },
  met: { fontFamily: Gilroy.Bold, color: PASSWORD_RULE_GREEN_COLOR },
});
