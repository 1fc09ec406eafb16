import type { Navigation } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { signOutAfterLeaving } from '@/ui/headers/headerActions';

/** The way out for a newcomer whom the services no longer know: to the first screen, signed out and forgotten. */
export const leaveJourney = (navigation: Navigation) => {
  AppStorage.setIsSocialLogin(false);
  navigation.reset({ index: 0, routes: [{ name: ONBORDING_HOME_ROUTE_REVAMP }] });
  signOutAfterLeaving();
};
