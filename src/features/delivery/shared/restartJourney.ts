import { AppStorage } from '@/services/storage/AppStorage';
import { type Navigation, resetToOnboardingHome, signOutAfterLeaving } from '@/ui/headers/headerActions';

/** Back to the first screen, as nobody. */
export const restartJourney = (navigation: Navigation) => {
  AppStorage.setIsSocialLogin(false);
  resetToOnboardingHome(navigation);
  signOutAfterLeaving();
};
