import { registerAttributes, trackEvent } from '@/services/analytics';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';

/** Sends an event, and keeps its details as attributes of the user. It never fails. */
export const report = async (event: string, details: Record<string, string | number | undefined>) => {
  try {
    await trackEvent(event, details);
    await registerAttributes(await AppStorage.getUserId(), details);
  } catch (failure) {
    logError(failure);
  }
};
