import { StyleSheet, View } from 'react-native';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import type { PlanUsage } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedPrice, inDinars } from '@/services/format/prices';
import { BALANCE_BG_COLOR, COLOR_NEW_BLACK, PRICE_SMS_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { getGBMBText, toWhole } from './amounts';

const {
  alertIcon: AlertIcon,
  data: DataIcon,
  voice: VoiceIcon,
  DashboardBonus: BonusIcon,
} = images.svgImages;

export const DowngradeNotice = ({ text, testID }: { text: string; testID: string }) => (
  <View style={[styles.row, styles.notice]}>
    {/* A bare drawing would shrink beside a long text. */}
    <View>
      <AlertIcon />
    </View>
    <AppText style={styles.besideIcon} testID={testID}>
      {text}
    </AppText>
  </View>
);

export const StillLeft = ({ byop: { data, voice } }: { byop: PlanUsage }) => (
  <>
    <AppText style={styles.line} testID="DowngradePlanConsumedTextID">
      {strings('plan_downgrade_screen_consumed_text')}
    </AppText>
    <View style={[styles.row, styles.left]}>
      <View style={styles.row}>
        <DataIcon />
        <AppText style={styles.amount} testID="DowngradePlanScreenGBTextID">
          {isPlanUnlimitedBasedOnDataValue(data?.total)
            ? strings('unlimited')
            : `${getGBMBText(data?.consumed ?? 0)}${strings('plan_downgrade_screen_gb')}`}
        </AppText>
      </View>
      <View style={styles.row}>
        <VoiceIcon />
        <AppText style={styles.amount} testID="DowngradePlanMinsSmallTextID">
          {`${toWhole(voice?.consumed)}${strings('plan_downgrade_screen_mins_small')}`}
        </AppText>
      </View>
    </View>
  </>
);

export function PriceAfterDowngrade({ paidPrice, price }: { paidPrice: number; price?: number | string }) {
  const credit = paidPrice - Number(price);
  return (
    <View style={styles.box}>
      <AppText style={styles.line} testID="DowngradePlanPaidPriceTextID">
        {`${formate(strings('plan_downgrade_screen_paid_price_text'), getFormattedPrice(paidPrice))} ${strings('iqd')}`}
      </AppText>
      <AppText style={styles.line} testID="DowngradePlanRemainingPriceTextID">
        {strings('plan_downgrade_screen_remaining_price_text')}
      </AppText>
      <AppText style={[styles.amount, styles.price]} testID="DowngradePlanIQDTextID">
        {inDinars(price ?? '–')}
      </AppText>
      <View style={[styles.row, styles.strip]}>
        <BonusIcon />
        <AppText style={styles.besideIcon} testID="DowngradePlanCreditAmtTextID">
          {credit
            ? formate(strings('plan_downgrade_screen_credited_amt'), getFormattedPrice(credit))
            : strings('plan_downgrade_screen_credited_zero_amt')}
        </AppText>
      </View>
    </View>
  );
}

const text = { fontFamily: Gilroy.Medium, fontSize: normalize(16) };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  notice: { marginTop: normalize(16), marginHorizontal: normalize(22) },
  besideIcon: { ...text, flexShrink: 1 },
  line: { ...text, textAlign: 'center' },
  left: { gap: normalize(30), marginTop: 8 },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_NEW_BLACK },
  price: { fontSize: normalize(26), textAlign: 'center' },
  box: {
    gap: 6,
    marginTop: normalize(20),
    marginHorizontal: normalize(14),
    paddingTop: normalize(16),
    borderRadius: normalize(14),
    overflow: 'hidden',
    backgroundColor: BALANCE_BG_COLOR,
  },
  strip: { marginTop: 6, padding: normalize(12), backgroundColor: PRICE_SMS_BG_COLOR },
});
