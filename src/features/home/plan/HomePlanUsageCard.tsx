import { StyleSheet, View } from 'react-native';
import type { PlanUsage } from '@/features/line/state/usage';
import type { AssetExchangeEligibility } from '@/features/lineServices/state/assetExchange';
import { isRTL } from '@/i18n/direction';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import { getDisplayDateTimeIn24Hours } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import {
  ASSET_EXCHANGE_WARNING_BACKGROUND_COLOR,
  ASSET_EXCHANGE_WARNING_BORDER_COLOR,
  ASSET_EXCHANGE_WARNING_YELLOW_COLOR,
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  HOME_AUTO_RENEW_BG_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { LinearGradientProgress } from '@/ui/progress/LinearGradientProgress';
import type { HomeContent } from '../state/content';
import { useLocks } from '../state/locks';
import { getShare, getVoiceLeft, toAmount } from './amounts';
import { BoostButton } from './BoostButton';
import { BoostersPanel } from './BoostersPanel';
import { CircularProgress } from './CircularProgress';
import { useFillColors } from './useFillColors';

type Props = {
  data?: PlanUsage;
  expiryDate?: string;
  autoRenewStatus?: boolean;
  currentPlanCombinationId?: string;
  /** The plan runs for longer than the next month: it cannot be changed yet. */
  enableManageNextMonth?: boolean;
  onDataBoostPress?: () => void;
  onVoiceBoostPress?: () => void;
  onSMSBoostPress?: () => void;
  onManageNextMonthPress?: () => void;
  isDataLow?: boolean;
  isVoiceLow?: boolean;
  assetExchangeEligibility?: AssetExchangeEligibility | null;
} & HomeContent['boosters'];

const LowWarning = ({ text }: { text: string }) => (
  <View style={styles.warning}>
    <AppText style={styles.warningText}>{text}</AppText>
  </View>
);

const SmsLeft = ({ sms, onBoostPress }: { sms: PlanUsage['sms']; onBoostPress?: () => void }) => {
  const [firstColor, lastColor] = useFillColors();
  const left = toAmount(sms?.consumed);
  return (
    <View style={styles.sms}>
      <AppText style={styles.smsText} testID="homeSmsDetailsId">
        {formate(strings('sms_count_text'), left)}
      </AppText>
      <LinearGradientProgress
        progress={getShare(left, sms?.total ?? 0)}
        startGradientColor={firstColor}
        endGradientColor={lastColor}
      />
      <BoostButton allowance="sms" onPress={onBoostPress} testID="homeBoostSms" />
    </View>
  );
};

const NextMonth = (props: Props & { expiry: string }) => {
  const { isLocked } = useLocks();
  const { autoRenewStatus = true, enableManageNextMonth = false, currentPlanCombinationId } = props;
  const isWeeklyTrial = currentPlanCombinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID;
  return (
    <>
      {autoRenewStatus && (
        <AppText style={styles.renewal} testID="homeTopupBtnId">
          {formate(strings('home_screen_auto_renew_on_date_text'), `\n${props.expiry}`)}
        </AppText>
      )}
      {!isWeeklyTrial && !enableManageNextMonth && (
        <Button
          text={strings('home_screen_manage_next_month')}
          isActive={!isLocked}
          style={styles.nextMonth}
          inActiveStyle={styles.locked}
          textStyle={[styles.nextMonthText, isAppLangKurdish() && styles.kurdishNextMonthText]}
          onPress={props.onManageNextMonthPress}
          testID="homeManageNxtMonthId"
        />
      )}
      {enableManageNextMonth && (
        <AppText style={styles.notice}>{strings('long_term_in_app_next_month_warning_msg')}</AppText>
      )}
    </>
  );
};

/** What is left of the plan and of the boosters. */
export const HomePlanUsageCard = (props: Props) => {
  const { data: { data, voice, sms } = {}, expiryDate } = props;
  const { isLocked } = useLocks();
  const expiry = expiryDate ? getDisplayDateTimeIn24Hours(expiryDate) : '';
  const isExchangeable = Boolean(props.assetExchangeEligibility?.eligible);

  return (
    <View collapsable={false} pointerEvents={isLocked ? 'none' : 'auto'}>
      <View style={styles.card}>
        <AppText style={styles.title} accessibilityRole="header" testID="PlanScrollerThisMonthTextID">
          {strings('home_screen_this_month_text')}
        </AppText>
        <AppText style={styles.expiry} testID="homeCurrentPlanExpiryDateTxtId">
          {formate(strings('home_screen_plan_expire_on_text'), isRTL() ? `\n${expiry}` : expiry)}
        </AppText>
        <View style={styles.rings}>
          <View style={styles.column}>
            <CircularProgress
              totalValue={data?.total ?? 0}
              consumedValue={Number((data?.consumed ?? 0).toFixed(1))}
              onBoostPress={props.onDataBoostPress}
              consumedTestId="homeDataConsumedTxtId"
              totalTestId="homeDataTotalTxtId"
              buttTestId="homeDataBoostButtonID"
            />
            {props.isDataLow && isExchangeable && (
              <LowWarning text={strings('asset_exchange_low_data_warning')} />
            )}
          </View>
          <View style={styles.column}>
            <CircularProgress
              isData={false}
              totalValue={voice?.total ?? 0}
              consumedValue={getVoiceLeft(voice?.consumed)}
              onBoostPress={props.onVoiceBoostPress}
              consumedTestId="homeVoiceConsumedTxtId"
              totalTestId="homeVoiceTotalTxtId"
              buttTestId="homeVoiceBoostButtonID"
            />
            {props.isVoiceLow && isExchangeable && (
              <LowWarning text={strings('asset_exchange_low_voice_warning')} />
            )}
          </View>
        </View>
        <SmsLeft sms={sms} onBoostPress={props.onSMSBoostPress} />
        <NextMonth {...props} expiry={expiry} />
      </View>
      <BoostersPanel {...props} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    paddingVertical: normalize(20),
    paddingHorizontal: normalize(10),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(20), textAlign: 'center' },
  expiry: {
    marginTop: normalize(4),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    textAlign: 'center',
  },
  rings: { flexDirection: 'row', marginTop: normalize(8) },
  column: { flex: 1, alignItems: 'center' },
  warning: {
    paddingVertical: normalize(3),
    paddingHorizontal: normalize(10),
    borderWidth: 1,
    borderColor: ASSET_EXCHANGE_WARNING_BORDER_COLOR,
    borderRadius: normalize(12),
    backgroundColor: ASSET_EXCHANGE_WARNING_BACKGROUND_COLOR,
  },
  warningText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(12),
    color: ASSET_EXCHANGE_WARNING_YELLOW_COLOR,
    textAlign: 'center',
  },
  sms: { alignItems: 'center', marginTop: normalize(18), marginHorizontal: normalize(14) },
  smsText: { marginBottom: normalize(8), fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  renewal: {
    marginTop: normalize(20),
    marginHorizontal: normalize(14),
    paddingVertical: normalize(10),
    borderRadius: normalize(12),
    overflow: 'hidden',
    backgroundColor: HOME_AUTO_RENEW_BG_COLOR,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(14),
    textAlign: 'center',
  },
  nextMonth: { width: '92%' },
  locked: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  nextMonthText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  kurdishNextMonthText: { fontSize: normalize(14) },
  notice: {
    marginTop: normalize(16),
    marginHorizontal: normalize(14),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(14),
    textAlign: 'center',
  },
});
