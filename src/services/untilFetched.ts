import { logInfo } from './logger';

const PAUSE = 1000;

/** Fetches a file of the app's own scripts, again and again while that fails: nothing goes on without it. */
export const untilFetched = async <File>(fetchFile: () => Promise<File>): Promise<File> => {
  for (;;) {
    try {
      return await fetchFile();
    } catch (failure) {
      logInfo(failure);
      await new Promise(resolve => setTimeout(resolve, PAUSE));
    }
  }
};
