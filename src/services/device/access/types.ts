export type AndroidPermission =
  'CAMERA' | 'WRITE_EXTERNAL_STORAGE' | 'READ_EXTERNAL_STORAGE' | 'READ_CONTACTS';

/** Shown before the system's question, when Android finds that the user wants a reason. */
export type Explanation = {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative?: string;
};

export type Answer = 'granted' | 'denied' | 'never_ask_again';
