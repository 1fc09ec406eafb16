/** A browser gets no push messages of the app. */
export const getPushNotificationTokenAndSetToAdjust = async () => {};

/** A browser without notifications has nothing that could be turned on. */
export const askToNotify = async () =>
  typeof Notification === 'undefined' || (await Notification.requestPermission()) === 'granted';
