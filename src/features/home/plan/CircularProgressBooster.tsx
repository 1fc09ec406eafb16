import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { HOME_SCREEN_GRADIENT_END_COLOR, LIGHT_GREY_SHADE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { getGBMBText, getMinsAndSeconds, getMinutes, getRemainingAmount, getShare } from './amounts';

type Props = {
  /** Data in MB, voice in minutes. */
  totalBoosterValue?: number;
  remainingBoosterValue?: number;
  isData?: boolean;
  tintColor?: string;
  size?: number;
  width?: number;
  backgroundWidth?: number;
  lineCap?: 'round' | 'butt' | 'square';
};

/** The ring with what is left of the data or voice boosters. */
export const CircularProgressBooster = ({
  totalBoosterValue: total = 0,
  remainingBoosterValue: remaining = 0,
  isData = true,
  tintColor = HOME_SCREEN_GRADIENT_END_COLOR,
  size = normalize(150),
  width = normalize(11),
  backgroundWidth = normalize(8),
  lineCap = 'round',
}: Props) => {
  const left = getRemainingAmount(remaining, isData);
  const share = getShare(left, total);
  const radius = (size - width) / 2;
  const length = 2 * Math.PI * radius;
  const kind = isData ? 'Data' : 'Voice';
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: 'none' };

  const amount = isData ? getGBMBText(left) : getMinsAndSeconds(remaining);
  const noBooster = strings(isData ? 'no_data_booster_text' : 'no_voice_booster_text');

  return (
    <View style={styles.container}>
      <View style={[styles.ring, { width: size, height: size }]}>
        <Svg width={size} height={size} style={styles.drawing} aria-hidden>
          <Circle {...ring} stroke={LIGHT_GREY_SHADE} strokeWidth={backgroundWidth} />
          {share > 0 && (
            <Circle
              {...ring}
              stroke={tintColor}
              strokeWidth={width}
              strokeLinecap={lineCap}
              strokeDasharray={[(length * share) / 100, length]}
              // From the top, clockwise.
              transform={`rotate(-90 ${size / 2} ${size / 2})`}
            />
          )}
        </Svg>
        <AppText style={styles.text} testID={`homeBoosters${kind}TxtId`}>
          {total > 0 ? amount : noBooster}
        </AppText>
      </View>
      {total > 0 && (
        <AppText style={styles.total} testID={`homeBoosters${kind}TotalTxtId`}>
          {formate(
            strings('home_screen_out_of_booster_balance_text'),
            isData ? getGBMBText(total) : getMinutes(total),
          )}
        </AppText>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  drawing: { position: 'absolute' },
  container: { alignItems: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center' },
  text: {
    maxWidth: normalize(56),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(11),
    textAlign: 'center',
  },
  total: { fontFamily: Gilroy.Medium, fontSize: normalize(12), textAlign: 'center' },
});
