import AsyncStorage from '@react-native-async-storage/async-storage';

/** What outlives a sign-out, by the beginning of its key. Whatever is not named here counts as the user's. */
const OF_THE_DEVICE = [
  // Stored slices and the protected storage are emptied by their owners, and these two are overwritten.
  'persist:',
  'protected:',
  'USER_ID',
  'IS_SOCIAL_LOGIN',
  // The installation
  'DEVICE_ID',
  'ANALYTICS_LAST_VERSION',
  'APP_IN_BACKGROUND_TIME',
  'APP_UPDATE_INFO_SHOWN_KEY',
  'layout-direction',
  'restarted-for-direction',
  'IS_LANGUAGE_CHANGED_FROM_ONBOARDING_HOME',
  'isCameraPermissionClicked',
  'isPhotoPermissionClicked',
  // The next sign-in
  'REMEMBER_ME_FLAG',
  'TOUCH_ID',
  'FACE_ID',
  'biometric-passkey',
  // What is shown once
  'WAS_APP_OPENED_BEFORE',
  'USER_GUIDE',
  'OFFER_POPUP_LAST_SHOWN',
  'LOCATION_PERMISSION_SCREEN_SHOWN',
  'PLAN_SCROLLER_ANIMATION_COMPLETED',
  'PLAN_SELECTION_ANIMATION_PLAYED',
  // What the services tell everybody
  'REMOTE_VARIABLES',
  'LEANPLUM_',
  'DEFAULT_PLAN_COMBINATION_ID',
  'SHOW_ADD_ON_SIGN_UP_VALUE',
  'IS_ESIM_ENABLED',
  'UX_CAM_APP_KEY',
  'zendesk',
];

/** Leaves nothing of the user in the plain storage, also not what stands under his id. */
export const removeUserValues = async () => {
  const keys = await AsyncStorage.getAllKeys();
  const his = keys.filter(key => !OF_THE_DEVICE.some(kept => key.startsWith(kept)));
  if (his.length) await AsyncStorage.multiRemove(his);
};
