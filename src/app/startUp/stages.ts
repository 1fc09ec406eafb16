import type { NavigationState } from '@react-navigation/native';
import { saveStateOfUser } from '@/features/newLine/state/userSession';
import { getScreenMilestoneName } from '@/features/session/state/milestones';
import { getDeviceId } from '@/services/device/info';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';

/** The delivery screen saves this stage itself, together with the choice. */
const DELIVERY_CHOICE = 'SELECT_DELIVERY_TYPE';

/** Tells the server how far the newcomer has come. */
export const saveStage = async (state: NavigationState) => {
  const currentStage = getScreenMilestoneName(state.routes[state.index].name);
  const { journeyType } = getState().journeyReducer;
  if (!currentStage || !journeyType) return;
  // He has gone on since he picked a language: the next start leads him back here.
  AppStorage.setLanguageChanged(false);
  if (currentStage === DELIVERY_CHOICE) return;
  const userId = (await AppStorage.getUserId())?.trim() || (await getDeviceId());
  dispatchAction(saveStateOfUser({ currentStage, journeyType, userId }));
};
