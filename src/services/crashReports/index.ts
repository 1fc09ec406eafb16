import { appVersion, buildNumber } from '../device/info';
import { environment, PROD, UAT } from '../environment';
import { logError } from '../logger';
import { settings } from '../settings';

const stages: Record<string, string> = { [PROD]: 'production', [UAT]: 'staging' };

/** Only what ended the app is reported. */
const beforeSend = <Event extends { level?: string }>(event: Event) =>
  event.level === 'fatal' ? event : null;

/** Reports crashes from now on, where the build says to whom. */
export const startCrashReports = async () => {
  const { dsn } = settings.crashReports;
  if (!dsn) return;
  try {
    const { init } = await import('@sentry/react-native');
    init({
      dsn,
      debug: true,
      environment: stages[environment()] ?? 'development',
      release: appVersion,
      dist: buildNumber,
      enableWatchdogTerminationTracking: false,
      beforeSend,
    });
  } catch (failure) {
    logError(failure);
  }
};

/** Reports as a crash what would have ended the app, had it not been caught. */
export const reportCrash = async (error: unknown) => {
  if (!settings.crashReports.dsn) return;
  try {
    const { captureException } = await import('@sentry/react-native');
    captureException(error, { level: 'fatal' });
  } catch (failure) {
    logError(failure);
  }
};
