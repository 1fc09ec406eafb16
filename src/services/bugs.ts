import { reportCrash } from './crashReports';
import { logError } from './logger';

/** For what would have ended more than one request, had it not been caught. Released builds have no log. */
export const reportBug = (bug: unknown, actionType?: string) => {
  logError(actionType ?? 'A request', bug);
  reportCrash(bug, actionType);
};

const BUGS = [TypeError, RangeError, ReferenceError];

/** A call that fails is foreseen. An answer that the app can't read is not, though the user sees the same. */
export const reportIfBug = (failure: unknown, actionType?: string) => {
  if (BUGS.some(kind => failure instanceof kind)) reportCrash(failure, actionType);
};
