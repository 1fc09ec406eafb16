import { reloadAppAsync } from 'expo';

/** Runs the app's scripts afresh from the entry. */
export const restartApp = () => {
  reloadAppAsync();
};
