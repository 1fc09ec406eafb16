import { ScrollView, StyleSheet } from 'react-native';
import { JOURNEY_TYPE, setJourneyType } from '@/features/newLine/state/journey';
import { msisdnConfirmationClearRequest } from '@/features/numberChoice/state/confirmation';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION, ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { actionEmitAppEvent, APP_REDUX_EVENTS_ENUM } from '@/services/state/shell';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/ButtonV2';
import { useOnMount } from '@/ui/hooks/timing';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { PortInNotice } from '../PortInNotice';
import { chooseCode, reasonAtEntry } from './reasons';

const NO_BALANCE = '24';
const TOO_YOUNG = '26';

const Calendar = images.svgImages.mnp.mnpError23;

/** Kivo keeps the number: why, and the offer of a new one. */
export function MNPErrorPage({ navigation, route }: ScreenProps<'INPUT_KIVO_MNP_ERROR_PAGE'>) {
  const { erorCode, customerType } = route.params;
  const code = chooseCode(erorCode);

  useOnMount(() => void trackScreen(strings('screen_mnp_non_eligibility')));

  const joinWithNewNumber = () => {
    dispatchAction(msisdnConfirmationClearRequest());
    dispatchAction(setJourneyType(JOURNEY_TYPE.JOIN_QELO));
    dispatchAction(actionEmitAppEvent(APP_REDUX_EVENTS_ENUM.msisdnReleased));
    navigation.navigate(MSISDN_PLAN_SELECTION, { isJoinQelo: true, msisdnData: undefined });
  };

  return (
    <ModalPage title={strings('input_kivo_number_title')}>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <PortInNotice
          picture={code === TOO_YOUNG ? <Calendar /> : undefined}
          title={strings('input_kivo_number_otp_error_code_title')}
          text={reasonAtEntry(erorCode, customerType)}
          titleId="mnpErrorTitleId"
        />
        {code !== NO_BALANCE && (
          <Button
            text={strings('input_kivo_number_otp_error_screen_joinqelo_button')}
            style={styles.button}
            onPress={joinWithNewNumber}
            testID="mnpErrorJoinId"
          />
        )}
        <Button
          text={strings('input_kivo_number_otp_error_screen_gobackhome_button')}
          style={[styles.button, styles.home]}
          textStyle={styles.homeText}
          onPress={() => navigation.navigate(ONBORDING_HOME_ROUTE_REVAMP)}
          testID="mnpErrorHomeId"
        />
      </ScrollView>
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: PAGE_MARGIN, paddingBottom: PAGE_MARGIN },
  button: { width: '100%', marginTop: normalize(12) },
  home: { borderWidth: 2, borderColor: VIOLET_COLOR, backgroundColor: COLOR_WHITE },
  homeText: { color: VIOLET_COLOR },
});
