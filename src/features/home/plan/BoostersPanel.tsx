import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import {
  BOOSTER_FILLED_BLUE_LIGHT_COLOR,
  BOOSTER_SMS_FILLED_COLOR,
  BOOSTER_TINT_COLOR,
  COLOR_WHITE,
  LIGHT_GREY_SHADE,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { LeftToRight } from '@/ui/LeftToRight';
import type { HomeContent } from '../state/content';
import { getShare, toAmount } from './amounts';
import { CircularProgressBooster } from './CircularProgressBooster';

const SmsBooster = ({ total, remaining }: { total: number; remaining: number }) => {
  const hasBooster = total > 0;
  const left = toAmount(remaining);
  return (
    <View style={styles.bar}>
      <LeftToRight style={[styles.track, hasBooster && styles.openTrack]}>
        <View style={[styles.filled, { width: `${getShare(left, total)}%` }]} />
      </LeftToRight>
      <AppText style={[styles.barText, hasBooster && styles.openBarText]} testID="homeSmsBoosterId">
        {hasBooster
          ? formate(
              strings('home_screen_booster_sms_out_of'),
              formate(strings('home_screen_booster_sms'), left),
              toAmount(total),
            )
          : strings('no_sms_booster')}
      </AppText>
    </View>
  );
};

/** What is left of the boosters, once there is one. */
export const BoostersPanel = (boosters: HomeContent['boosters']) => {
  const { totalDataBooster, remaingDataBooster, totalVoiceBooster, remainingVoiceBooster } = boosters;
  const { totalSMSBooster, remaingSMSBooster } = boosters;
  const hasAny = [totalDataBooster, totalVoiceBooster, totalSMSBooster].some(total => Number(total) > 0);
  if (!hasAny) return null;

  const ring = { size: normalize(78), width: normalize(11), tintColor: BOOSTER_TINT_COLOR };
  return (
    <View style={styles.panel}>
      <AppText style={styles.title} accessibilityRole="header" testID="boosterText">
        {strings('booster_title')}
      </AppText>
      <View style={styles.row}>
        <SmsBooster total={totalSMSBooster} remaining={remaingSMSBooster} />
        <CircularProgressBooster
          {...ring}
          totalBoosterValue={totalDataBooster}
          remainingBoosterValue={remaingDataBooster}
        />
        <CircularProgressBooster
          {...ring}
          isData={false}
          totalBoosterValue={Math.abs(totalVoiceBooster)}
          remainingBoosterValue={Math.abs(remainingVoiceBooster)}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  panel: {
    marginTop: normalize(12),
    padding: normalize(16),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(18), textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    marginTop: normalize(14),
  },
  bar: { width: normalize(125), height: normalize(78), justifyContent: 'center' },
  track: {
    width: normalize(125),
    height: normalize(25),
    borderRadius: normalize(13),
    overflow: 'hidden',
    backgroundColor: LIGHT_GREY_SHADE,
  },
  openTrack: { backgroundColor: BOOSTER_FILLED_BLUE_LIGHT_COLOR },
  filled: { height: '100%', backgroundColor: BOOSTER_SMS_FILLED_COLOR },
  barText: {
    position: 'absolute',
    start: 0,
    end: 0,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(12),
    textAlign: 'center',
  },
  openBarText: { color: COLOR_WHITE },
});
