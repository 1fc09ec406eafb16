import AsyncStorage from '@react-native-async-storage/async-storage';
import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { CHOOSE_MY_OWN_NUMBER } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { TouchableUnderlineText } from '@/ui/buttons/UnderlinedLinks';
import { MsisdnDisplayViewMSISDNPlanSelection } from '@/ui/numbers/MsisdnDisplayViewMSISDNPlanSelection';
import { msisdnConfirmationClearRequest } from '../state/confirmation';
import { clearMyOwnMumberData } from '../state/ownNumber';
import { StepHeading } from './StepHeading';

type Props = {
  msisdnNumber?: string;
  msisdnLoading: boolean;
  isAccountCreated: boolean;
  isComingFromJourneySwitch: boolean;
  isDisabled: boolean;
  onLeave: () => void;
};

/** The number, and the way to another one for those who may still change it. */
export function NumberArea({ msisdnNumber, msisdnLoading, isDisabled, onLeave, ...newcomer }: Props) {
  const { navigate } = useAppNavigation();
  const { journeyType } = useSlice('journeyReducer');
  const isFixed =
    journeyType === JOURNEY_TYPE.KIVO_MNP_QELO_SIM ||
    (journeyType === JOURNEY_TYPE.KIVO_MNP && newcomer.isAccountCreated);

  const onCustomizeYourNumberClicked = () => {
    trackEvent(strings('event_choose_my_own_number'));
    dispatchAction(clearMyOwnMumberData());
    dispatchAction(msisdnConfirmationClearRequest());
    AsyncStorage.removeItem('previousNumberSearches').catch(logError);
    onLeave();
    navigate(CHOOSE_MY_OWN_NUMBER, newcomer);
  };

  return (
    <>
      <StepHeading text={strings('checkout_summary_phone_number')} testID="ilikethisnumberID">
        {!isFixed && (
          <TouchableUnderlineText
            textMessage={strings('customize_number')}
            onTap={onCustomizeYourNumberClicked}
            disabled={isDisabled}
            testId="iwillchoosemyownNumId"
          />
        )}
      </StepHeading>
      <MsisdnDisplayViewMSISDNPlanSelection
        number={msisdnNumber}
        msisdnLoading={msisdnLoading}
        msisdntestID="defaultMsisdnID"
      />
    </>
  );
}
