import { AppStorage } from '@/services/storage/AppStorage';
import { type Navigation, resetToOnboardingHome, signOutAfterLeaving } from './headerActions';

/** The way out for a newcomer: to the first screen, signed out and forgotten. */
export const leaveJourney = (navigation: Navigation) => {
  AppStorage.setIsSocialLogin(false);
  resetToOnboardingHome(navigation);
  signOutAfterLeaving();
};
