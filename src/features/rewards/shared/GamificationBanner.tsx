import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRTL } from '@/i18n/direction';
import { isAppLangKurdish, strings, textOfCode } from '@/i18n/locale';
import {
  COLOR_ADV_GRADIENT_1,
  COLOR_ADV_GRADIENT_2,
  COLOR_ENTER_TEXT_GAMF,
  COLOR_WHITE,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

/** Invites into the game. */
export const GamificationBanner = memo(function GamificationBanner({ onEnter }: { onEnter: () => void }) {
  const Picture = extraImages.gamification;
  const texts = [strings('gamification_adv_text1'), strings('gamification_adv_text2')];
  // Only Kurdish spreads the sentence over three lines.
  if (isAppLangKurdish()) texts.push(textOfCode('gamification_adv_text3'));

  return (
    <LinearGradient colors={[COLOR_ADV_GRADIENT_1, COLOR_ADV_GRADIENT_2]} style={styles.banner}>
      <Picture width="100%" height="100%" style={[styles.picture, isRTL() && styles.mirrored]} />
      <View style={styles.column}>
        {texts.map(text => (
          <AppText key={text} style={styles.text}>
            {text}
          </AppText>
        ))}
        <AppTouchable style={styles.button} onPress={onEnter}>
          <AppText style={styles.buttonText}>{strings('gamification_adv_button_text')}</AppText>
        </AppTouchable>
      </View>
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  banner: { borderRadius: normalize(11), overflow: 'hidden' },
  picture: { ...StyleSheet.absoluteFill },
  mirrored: { transform: [{ scaleX: -1 }] },
  column: { width: '60%', alignSelf: 'flex-end', alignItems: 'center', padding: normalize(14) },
  text: {
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(13),
    lineHeight: normalize(20),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  button: {
    width: normalize(115),
    height: normalize(30),
    marginTop: normalize(12),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: normalize(31),
    backgroundColor: COLOR_WHITE,
  },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_ENTER_TEXT_GAMF },
});
