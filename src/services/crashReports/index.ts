import { appVersion, buildNumber } from '../device/info';
import { environment, PROD, UAT } from '../environment';
import { logError } from '../logger';
import { settings } from '../settings';

const stages: Record<string, string> = { [PROD]: 'production', [UAT]: 'staging' };

/** Only what ended the app is reported. */
export const beforeSend = <Event extends { level?: string }>(event: Event) =>
  event.level === 'fatal' ? event : null;

/**
 * The reporter would add the last calls, and their addresses hold codes, tokens and numbers. In the script an integration
 * notes them, with all that is logged; on an iPhone its native half does, by reaching into the system's classes.
 */
const withoutCalls = {
  integrations: (usual: { name: string }[]) => usual.filter(({ name }) => name !== 'Breadcrumbs'),
  enableSwizzling: false,
};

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
      ...withoutCalls,
    });
  } catch (failure) {
    logError(failure);
  }
};

/** What else can be thrown may hold an answer of a server, with tokens in it. */
const withoutAnswer = (thrown: unknown) =>
  thrown instanceof Error && !('response' in thrown) ? thrown : new Error('A failure that nobody caught');

/** Reports as a crash what would have ended the app, had it not been caught. */
export const reportCrash = async (error: unknown, where?: string) => {
  if (!settings.crashReports.dsn) return;
  try {
    const { captureException } = await import('@sentry/react-native');
    captureException(withoutAnswer(error), { level: 'fatal', tags: { where } });
  } catch (failure) {
    logError(failure);
  }
};
