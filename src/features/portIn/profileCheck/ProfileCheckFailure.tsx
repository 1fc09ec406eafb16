import { useIsFocused } from '@react-navigation/native';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { appEventBus } from '@/services/appEventBus';
import type { ScreenProps } from '@/services/navigation';
import { EDIT_PROFILE } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { VIOLET_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/ButtonV2';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { openHelpCentre } from '@/ui/headers/headerActions';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { useOnMount } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { PortInNotice } from '../PortInNotice';
import { mnpValidationClearRequest } from '../state/numberCheck';
import { useJourneySwitch } from './useJourneySwitch';
import { useVerification } from './useVerification';

const WORDS = {
  waiting: ['profile_check_hold_title', 'profile_check_hold_tight_msg'],
  overdue: ['profile_check_care_title', 'profile_check_care_msg'],
  correctable: ['profile_check_edit_profile_title', 'profile_check_edit_profile'],
  final: ['profile_issue_oops', 'profile_issue_error_msg'],
} as const;

const Moving = () => <Image source={images.mnpMain} resizeMode="contain" style={styles.picture} />;

type Choice = [text: TextKey, act: () => void, testId: string];

const Choices = ({ main: [text, act, testID], other }: { main: Choice; other?: Choice }) => (
  <>
    <Button text={strings(text)} style={styles.button} onPress={act} testID={testID} />
    {other && (
      <FilledBorderButton
        title={strings(other[0])}
        style={styles.button}
        onTap={other[1]}
        testId={other[2]}
      />
    )}
  </>
);

/** A moved number is paid for only once Kivo has confirmed its owner. Here he waits for that. */
export function ProfileCheckFailure({ navigation }: ScreenProps<'PROFILE_CHECK'>) {
  const isFocused = useIsFocused();
  const journeySwitch = useJourneySwitch();
  const { verdict, isOverdue } = useVerification(() => {
    navigation.goBack();
    appEventBus.emit('identity_accepted');
  });
  useNoBackKey();
  useOnMount(() => void dispatchAction(mnpValidationClearRequest()));

  const undecided = isOverdue ? 'overdue' : 'waiting';
  const view = !verdict || verdict === 'accepted' ? undecided : verdict;
  const [title, text] = WORDS[view];
  const correct = () => navigation.navigate(EDIT_PROFILE);
  const restart = () => leaveJourney(navigation);

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} bottomSafeAreaColor={VIOLET_COLOR_V2} />
      <OnBoardingNewheader navigation={navigation} backVisible={false} careVisible />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Stepper activeIndex={2} />
        <PortInNotice
          picture={view === 'waiting' ? <Moving /> : undefined}
          title={strings(title)}
          text={strings(text)}
          titleId="profileCheckTitleId"
        />
        {verdict === 'correctable' && (
          <Choices
            main={['profile_check_edit_personal_info', correct, 'profileCheckEditId']}
            other={['mnp_journey_change_join_qelo', journeySwitch.offer, 'profileCheckSwitchId']}
          />
        )}
        {verdict === 'final' && (
          <Choices main={['profile_issue_button_text', restart, 'profileCheckRestartId']} />
        )}
        {isOverdue && (
          <Choices
            main={['profile_check_contact_care', openHelpCentre, 'profileCheckCareId']}
            other={['profile_check_go_to_home', restart, 'profileCheckHomeId']}
          />
        )}
      </ScrollView>
      {journeySwitch.sheets}
      <LoaderV2 loading={journeySwitch.isBusy && isFocused} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  content: { flexGrow: 1, paddingHorizontal: normalize(24), paddingBottom: normalize(24) },
  picture: { width: '100%', height: normalize(172) },
  button: { width: '100%', marginTop: normalize(12), marginBottom: 0 },
});
