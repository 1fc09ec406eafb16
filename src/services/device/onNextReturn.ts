import { AppState } from 'react-native';

/** Acts once, when the user comes back to the app. */
export const onNextReturn = (act: () => void) => {
  const subscription = AppState.addEventListener('change', state => {
    if (state !== 'active') return;
    subscription.remove();
    act();
  });
};
