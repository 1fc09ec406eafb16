import { BackHandler } from 'react-native';
import { isPressTaken } from './handlers';

export { onBackKey } from './handlers';

/** For the root view: passes the presses on, until the returned function is called. One that nobody takes leaves the app. */
export const listenToBackKey = (otherwise: () => boolean) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => isPressTaken(otherwise));
  return () => subscription.remove();
};
