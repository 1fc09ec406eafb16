import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_NEW_BLACK, COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { InfoIcon } from '@/ui/icons';
import { card, currency, DashedLine } from './look';

const STEPS = [
  { step: 1, line: 20 },
  { step: 2, line: 30 },
  { step: 3, line: 0 },
] as const;

const Step = ({ step, line }: (typeof STEPS)[number]) => (
  <View style={styles.step}>
    <View style={styles.rail}>
      <View style={styles.badge}>
        <AppText style={styles.number} testID="InviteFriendsMainScreenPointIndexTextID">
          {step}
        </AppText>
      </View>
      {line > 0 && <DashedLine isUpright style={{ height: normalize(line), marginVertical: 2 }} />}
    </View>
    <View style={styles.stepTexts}>
      <AppText style={styles.stepTitle} testID="InviteFriendsMainScreenPointTitleTextID">
        {strings(`invite_friends_howTo_title${step}`)}
      </AppText>
      <AppText style={styles.stepText} testID="InviteFriendsMainScreenPointSubTitleTextID">
        {strings(`invite_friends_howTo_subtitle${step}`)}
      </AppText>
    </View>
  </View>
);

/** What a referral earns, and how. */
export const InformationCard = ({ showsSteps, onToggle }: { showsSteps: boolean; onToggle: () => void }) => (
  <View style={[card.body, card.top, styles.card]}>
    <AppText style={styles.paragraph} testID="InviteFriendsMainScreenHeaderPart1ID">
      {strings('invite_friends_screen_header_part1')}
      <AppText style={[styles.paragraph, styles.amount]} testID="InviteFriendsMainScreenHeaderPart2ID">
        {`${strings('invite_friends_screen_header_part2')}${currency()} `}
      </AppText>
      <AppText style={styles.paragraph} testID="InviteFriendsMainScreenHeaderPart34ID">
        {`${strings('invite_friends_screen_header_part3').trimStart()}\n${strings('invite_friends_screen_header_part4')}`}
      </AppText>
    </AppText>
    <AppTouchable
      {...setTestIdParams('InviteFriendsMainScreenToggleID')}
      aria-expanded={showsSteps}
      style={styles.toggle}
      onPress={onToggle}
    >
      <InfoIcon size={normalize(18)} color={VIOLET_COLOR} />
      <AppText style={styles.toggleText} testID="InviteFriendsMainScreenHowThisWorkID">
        {strings('invite_friends_how_this_works')}
      </AppText>
    </AppTouchable>
    {showsSteps && STEPS.map(step => <Step key={step.step} {...step} />)}
  </View>
);

const BADGE = normalize(32);

const styles = StyleSheet.create({
  card: { paddingTop: normalize(24), paddingBottom: normalize(8) },
  paragraph: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    lineHeight: normalize(23),
    color: COLOR_TEXT,
  },
  amount: { fontFamily: Gilroy.Bold, color: COLOR_NEW_BLACK },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(6),
    minHeight: 44,
    alignSelf: 'flex-start',
  },
  toggleText: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: VIOLET_COLOR },
  step: { flexDirection: 'row', gap: normalize(12) },
  rail: { width: BADGE },
  badge: {
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VIOLET_COLOR,
  },
  number: { fontFamily: Gilroy.ArabicEnglishBold, fontSize: normalize(15), color: COLOR_WHITE },
  stepTexts: { flex: 1 },
  stepTitle: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: COLOR_NEW_BLACK },
  stepText: { fontFamily: Gilroy.Medium, fontSize: normalize(12), color: COLOR_TEXT },
});
