import { Alert, AppState } from 'react-native';
import { onNextReturn } from './onNextReturn';
import { type AlertButton, countOpen } from './openAlerts';

/** Android has room for one alert. These have made room for a later one, and come back after it. */
const displaced: (() => void)[] = [];
let newest: (() => void) | undefined;

/** A system dialog: the last button is the main one. */
export const showAlert = (title: string, message: string, buttons: AlertButton[]) => {
  const answers = countOpen(buttons).map(({ text, onPress, isSafe }) => ({
    text,
    onPress: () => {
      onPress();
      displaced.pop()?.();
    },
    ...(isSafe && { style: 'cancel' as const, isPreferred: true }),
  }));
  const safe = answers.find(({ isPreferred }) => isPreferred);
  const show = () => {
    newest = show;
    Alert.alert(title, message, answers, {
      cancelable: Boolean(safe),
      // A later alert dismisses this one, and so does the back key.
      onDismiss: () => (safe && newest === show ? safe.onPress() : displaced.push(show)),
    });
  };
  // Android forgets an alert that is asked for while another app is in front, such as that of the bank.
  if (AppState.currentState === 'background') onNextReturn(show);
  else show();
};
