import { Alert } from 'react-native';
import { type AlertButton, countOpen } from './openAlerts';

/** A system dialog: the last button is the main one. */
export const showAlert = (title: string, message: string, buttons: AlertButton[]) =>
  Alert.alert(title, message, countOpen(buttons), { cancelable: false });
