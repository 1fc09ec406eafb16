import type { Navigation } from '@/services/navigation';
import { AppStorage } from '@/services/storage/AppStorage';
import { resetToOnboardingHome, signOutAfterLeaving } from './headerActions';

/** The way out for a newcomer whom the services no longer know: to the first screen, signed out and forgotten. */
export const leaveJourney = (navigation: Navigation) => {
  AppStorage.setIsSocialLogin(false);
  resetToOnboardingHome(navigation);
  signOutAfterLeaving();
};
