/** A browser gets no push messages of the app. */
export const getPushNotificationTokenAndSetToAdjust = async () => {};

/** Nor is there anything to allow: what is chosen here holds for the phone. */
export const askToNotify = async () => true;
