import { registerAttributes } from '@/services/analytics';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';

/** Tells the analytics service of a setting. Its failure stops nothing. */
export const registerSetting = (traits: Parameters<typeof registerAttributes>[1]) =>
  AppStorage.getUserId()
    .then(userId => registerAttributes(userId, traits))
    .catch(logError);
