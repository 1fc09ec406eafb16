import { getDeviceId } from '@/services/device/info';
import { isIos } from '@/services/device/platform';
import { getState } from '@/services/state/handle';

/** Who asks the pool for numbers. */
export const poolAsker = async () => ({
  source: isIos ? 'App-iOS' : 'App-Android',
  registrationId: (await getDeviceId()) + getState().journeyReducer.journeyType,
});
