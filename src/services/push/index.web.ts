/** A browser gets no push messages of the app. */
export const getPushNotificationTokenAndSetToAdjust = async () => {};
