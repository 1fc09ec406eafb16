import { reportCrash } from './crashReports';
import { logError } from './logger';

/** For what was caught so that it ends nothing else. Released builds have no log, so it is reported as a crash. */
export const reportBug = (bug: unknown, where = 'A request') => {
  logError(where, bug);
  reportCrash(bug, where);
};

const BUGS = [TypeError, RangeError, ReferenceError];

/** A call that fails is foreseen. An answer that the app can't read is not, though the user sees the same. */
export const reportIfBug = (failure: unknown, where?: string) => {
  if (BUGS.some(kind => failure instanceof kind)) reportCrash(failure, where);
};
