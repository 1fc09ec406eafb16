import { actionEnableSimSwapLable, actionSetSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { getOnlyUserDetails } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import { SIM_SWAP_PHASE } from '@/services/constants/products';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { isPortIn, JOURNEY_TYPE } from './journey';

export const ACTIVATED = 'ACTIVATED';

/** Asks how far the line or the swapped SIM has come. Void when there is nobody to ask about. */
export const readActivationStatus = async (isSimSwap: boolean) => {
  const userId = isSimSwap ? getState().profileReducer.profile?.user : await AppStorage.getUserId();
  // Without an id the server would tell of the token's owner.
  if (!userId?.trim()) return VOID;
  const outcome = await getOnlyUserDetails(userId);
  return outcome.is === 'answer' ? answered(String(outcome.answer.activationStatus ?? '')) : outcome;
};

/** Whether the status is Kivo's reason for keeping a number: one code, or several. */
export const isValidMNPErrorCode = (status: string) =>
  status.includes('||') || (status.trim() !== '' && !Number.isNaN(Number(status)));

/** What the error screen says of a new line with this status; nothing while the line may still come. */
export const activationFailure = (status: string, journeyType: string) => {
  if (status === 'KYC_FAILED') {
    const errorMsg =
      journeyType === JOURNEY_TYPE.KIVO_MNP
        ? strings('activation_error_screen_kyc_failed_kivo_mnp')
        : strings('activation_error_screen_kyc_failed_join_qelo');
    return { errorMsg };
  }
  if (!isPortIn(journeyType)) return undefined;
  if (status === 'KIVO_SUBSCRIBER_DEACTIVATION_FAILED') {
    return { errorMsg: strings('activation_error_screen_kivo_subscriber_deactivation_failed') };
  }
  return isValidMNPErrorCode(status) ? { errorCode: status } : undefined;
};

/** The swapped SIM works: another swap may begin, and the home screen reads the profile again. */
export const endSimSwap = () => {
  const phaseName = 'can initiate new sim swap now';
  dispatchAction(actionSetSimSwapPhase({ phase: SIM_SWAP_PHASE.ELIGIBLE_FOR_SIM_SWAP, phaseName }));
  dispatchAction(actionEnableSimSwapLable(true));
};
