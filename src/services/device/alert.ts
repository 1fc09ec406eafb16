import { Alert } from 'react-native';

type AlertButton = { text: string; onPress?: () => void };

/** A system dialog: the last button is the main one. */
export const showAlert = (title: string, message: string, buttons: AlertButton[]) =>
  Alert.alert(title, message, buttons, { cancelable: false });
