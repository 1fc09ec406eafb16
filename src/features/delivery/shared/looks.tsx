import { StyleSheet, type TextStyle } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_BLACK, COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button as VioletButton } from '@/ui/buttons/Button';
import type { ButtonProps } from '@/ui/buttons/ButtonBody';
import { Button as AquaButton } from '@/ui/buttons/ButtonV2';
import { usePressGuard } from '@/ui/usePressGuard';

/** An order's screens are light in the home tab, and violet in the new-line journey. */
export type Look = 'light' | 'violet';

const title = { fontFamily: Gilroy.Bold, fontSize: normalize(22) };
const text = { fontFamily: Gilroy.Semibold, fontSize: normalize(15) };

export const texts: Record<Look, Record<'title' | 'text' | 'link', TextStyle>> = {
  light: {
    title: { ...title, color: COLOR_BLACK, textAlign: 'center' },
    text: { ...text, color: COLOR_TEXT, textAlign: 'center' },
    link: { ...text, color: VIOLET_COLOR, textAlign: 'center' },
  },
  violet: {
    title: { ...title, color: COLOR_WHITE, textAlign: 'left' },
    text: { ...text, color: COLOR_WHITE, textAlign: 'left' },
    link: { ...text, color: COLOR_WHITE, textAlign: 'center', textDecorationLine: 'underline' },
  },
};

export function WideButton({ look, ...props }: ButtonProps & { look: Look }) {
  const Button = look === 'light' ? VioletButton : AquaButton;
  return <Button {...props} style={styles.button} textStyle={styles.buttonText} />;
}

type LinkProps = { look: Look; text: string; onPress: () => void; disabled?: boolean; testID: string };

/** A text to press. On violet it takes one press in two seconds, as a button does. */
export function TextLink({ look, text, onPress, disabled, testID }: LinkProps) {
  const guarded = usePressGuard(disabled ? undefined : onPress);
  return (
    <AppTouchable
      {...setTestIdParams(testID)}
      disabled={disabled}
      onPress={look === 'violet' ? guarded : () => onPress()}
      style={styles.link}
    >
      <AppText style={[texts[look].link, isAppLangKurdish() && styles.tall, disabled && styles.dimmed]}>
        {text}
      </AppText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  button: { width: '100%', marginTop: normalize(12), marginBottom: 0 },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  link: { alignSelf: 'center', padding: normalize(12) },
  tall: { lineHeight: normalize(22) },
  dimmed: { opacity: 0.5 },
});
