import { AppState } from 'react-native';

/**
 * Acts once, when the app comes to the front again: on an iPhone after a question of the system, too, or a look at the
 * notifications.
 */
export const onNextReturn = (act: () => void) => {
  const subscription = AppState.addEventListener('change', state => {
    if (state !== 'active') return;
    subscription.remove();
    act();
  });
};
