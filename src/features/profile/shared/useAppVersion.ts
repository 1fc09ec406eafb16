import { strings } from '@/i18n/locale';
import { appVersion as version } from '@/services/device/info';
import { formate } from '@/services/format/formate';
import { settings } from '@/services/settings';

const { environmentText } = settings;

/** The line with the app's version, and with the name of the environment where the build has one. */
export const useAppVersion = () => ({
  appVersion: environmentText
    ? formate(strings('app_version_with_environment'), environmentText, version)
    : formate(strings('app_version'), version),
});
