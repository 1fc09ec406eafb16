import { Share } from 'react-native';
import type { ShareText } from './types';

export const shareText: ShareText = async ({ title, message }) => {
  await Share.share({ title, message }, { subject: title, dialogTitle: title });
  return true;
};
