import { logInfo } from './logger';

const PAUSE = 1000;

/**
 * The loader takes whatever has come under a file's address, also the page of some hotel's network, and never asks for
 * it again. A new loader knows of no file.
 */
const renewLoader = () => {
  const { buildAsyncRequire } = require('expo/src/async-require/buildAsyncRequire');
  Object.assign(globalThis, { __loadBundleAsync: buildAsyncRequire() });
};

/** Fetches a file of the app's own scripts, again and again while that fails: nothing goes on without it. */
export const untilFetched = async <File>(fetchFile: () => Promise<File>): Promise<File> => {
  for (;;) {
    try {
      return await fetchFile();
    } catch (failure) {
      logInfo(failure);
      await new Promise(resolve => setTimeout(resolve, PAUSE));
      renewLoader();
    }
  }
};
