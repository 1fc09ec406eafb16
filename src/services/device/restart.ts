import { reloadAppAsync } from 'expo';
import { leaveRestartMark } from './restartMark';

/** Runs the app's scripts afresh from the entry. */
export const restartApp = async () => {
  await leaveRestartMark();
  await reloadAppAsync();
};
