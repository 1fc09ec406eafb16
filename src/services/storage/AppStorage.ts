import AsyncStorage from '@react-native-async-storage/async-storage';
import { UXCAM_APP_KEY } from '../constants/app';
import { logError } from '../logger';
import { protectedStorage } from './protected';

export const APP_UPDATE_INFO_SHOWN_KEY = 'APP_UPDATE_INFO_SHOWN_KEY';
/** The user id follows. */
export const SAVE_PAYMENT_MODE_INFO = 'PAYMENT_INFO_';

type PaymentInfo = { orderType: string; paymentMode: string | null };
type NotificationSettings = Record<
  'main' | 'referals' | 'user_alert' | 'renewal_alert' | 'plan_expiry_alerts' | 'top_up_and_payment',
  boolean
> & { enabledNotificationCount: number };

// Setters return at once. The storage works in the order of the calls, so a later read sees the new value.
const store = (key: string, value: string) => {
  AsyncStorage.setItem(key, value).catch(logError);
};
// JSON has no word for undefined.
const toJson = (value: unknown) => JSON.stringify(value ?? null);
const storeText = (key: string) => (text: string) => store(key, text);
const storeJson =
  <Value = unknown>(key: string) =>
  (value: Value) =>
    store(key, toJson(value));

/** The stored text as it is, null when there is none. */
const readText = (key: string) => () => AsyncStorage.getItem(key);

/** The stored value, null when there is none. A text that is not JSON fails the call. */
const readJson =
  <Value>(key: string) =>
  async (): Promise<Value | null> =>
    JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');

/** The stored value, null when there is none. A text that is not JSON counts as `unreadable`. */
const readJsonOr =
  <Value, Unreadable>(key: string, unreadable: Unreadable) =>
  () =>
    readJson<Value>(key)().catch(() => unreadable);

/** A flag that is off until it was stored. */
const readFlag = (key: string) => async () => (await readJsonOr<boolean, null>(key, null)()) ?? false;

const remove = (key: string) => () => AsyncStorage.removeItem(key);
const removeAndTell = (key: string) => () =>
  AsyncStorage.removeItem(key).then(
    () => true,
    () => false,
  );

/** What must survive a restart of the app, beside the stored slices and the tokens. */
export const AppStorage = {
  setWasAppOpenedBefore: storeJson<boolean>('WAS_APP_OPENED_BEFORE'),
  getWasAppOpenedBefore: readText('WAS_APP_OPENED_BEFORE'),
  /** An ISO time. */
  setOfferPopupLastShown: storeJson<string>('OFFER_POPUP_LAST_SHOWN'),
  getOfferPopupLastShown: readText('OFFER_POPUP_LAST_SHOWN'),
  setLoginFailureTime: storeJson<number>('LOGIN_FAILURE_TIME'),
  getLoginFailureTime: readText('LOGIN_FAILURE_TIME'),
  enableTouchId: storeJson<boolean>('TOUCH_ID'),
  isTouchIdEnabled: readText('TOUCH_ID'),
  enableFaceId: storeJson<boolean>('FACE_ID'),
  isFaceEnabled: readText('FACE_ID'),

  // Number choice
  setPayableAmount: storeJson('KIVO_MNP_QELO_SIM'),
  setGuideDone: storeJson<boolean>('USER_GUIDE'),
  isGuidDone: readText('USER_GUIDE'),
  setMSISDN: storeJson<string>('MSISDN'),
  setMSISDNData: storeJson('MSISDN_MNP'),
  getMSISDNData: readText('MSISDN_MNP'),
  removeMSISDNData: remove('MSISDN_MNP'),

  setAccountCreationFlag: () => store('ACCOUNT_CREATION_FLAG', '1'),
  getAccountCreationFlag: readText('ACCOUNT_CREATION_FLAG'),
  clearAccountCreationFlag: removeAndTell('ACCOUNT_CREATION_FLAG'),
  setDeliveryCreatedFlag: () => store('DELIVERY_CREATED_FLAG', '1'),
  getDeliveryCreatedFlag: readText('DELIVERY_CREATED_FLAG'),
  clearDeliveryCreatedFlag: removeAndTell('DELIVERY_CREATED_FLAG'),
  getAppInboxNotifications: readText('IN_APP_NOTIFICATION'),

  setContacts: storeJson<unknown[]>('CONTACTS'),
  getContacts: <Contact>() => readJson<Contact[]>('CONTACTS')(),
  setNotificationSettings: storeJson<NotificationSettings>('NOTIFICATION_SETTING'),
  getNotificationSettings: readJson<NotificationSettings>('NOTIFICATION_SETTING'),

  // The user of the new-line journey: a single blank once signed out.
  setUserId: storeText('USER_ID'),
  getUserId: readText('USER_ID'),
  setUserContextHash: (hash: string) => {
    protectedStorage.setItem('USER_CONTEXT_HASH', hash).catch(logError);
  },
  getUserContextHash: () => protectedStorage.getItem('USER_CONTEXT_HASH'),
  removeUserContextHash: () => protectedStorage.removeItem('USER_CONTEXT_HASH').catch(logError),

  // The journey
  getCity: readText('CITY_NAME'),
  clearCityName: removeAndTell('CITY_NAME'),
  setJourney: storeText('JOURNEY_NAME'),
  getJourney: readText('JOURNEY_NAME'),
  clearJourneyName: removeAndTell('JOURNEY_NAME'),
  saveAddressDetails: storeText('ADDRESS_DETAILS'),
  getAddressDetails: readText('ADDRESS_DETAILS'),
  setSessionMsisdn: storeText('SESSION_MSISDN'),
  getSessionMsisdn: readText('SESSION_MSISDN'),
  clearSessionMsisdn: remove('SESSION_MSISDN'),
  setSessionMsidnData: storeJson('SESSION_MSISDN_DATA'),
  getSessionMsidnData: readText('SESSION_MSISDN_DATA'),

  // The usage dashboard
  setDashboardGraphView: storeText('DASHBOARD_GRAPH_VIEW'),
  getDashboardGraphView: readText('DASHBOARD_GRAPH_VIEW'),
  setDashboardPlanName: storeText('DASHBOARD_PLAN_TYPE'),
  getDashboardPlanName: readText('DASHBOARD_PLAN_TYPE'),
  setDashboardPlanType: storeText('DASHBOARD_DATA_TYPES'),
  getDashboardPlanType: readText('DASHBOARD_DATA_TYPES'),
  getDashboardTabIndex: readText('DASHBOARD_TAB_INDEX'),
  clearStorage: () =>
    AsyncStorage.multiRemove([
      'DASHBOARD_TAB_INDEX',
      'DASHBOARD_DATA_TYPES',
      'DASHBOARD_PLAN_TYPE',
      'DASHBOARD_GRAPH_VIEW',
    ]),

  // Delivery. The address stands under the user id itself.
  saveUserAddressData: (userId: string, address: object) => store(userId, toJson(address)),
  getUserAddressData: (userId: string) => AsyncStorage.getItem(userId),
  /** Forgets the address of the given user, or of the stored one. */
  clearUserAddressData: async (userId?: string | null) => {
    const owner = userId ?? (await AsyncStorage.getItem('USER_ID'));
    if (owner) await AsyncStorage.removeItem(owner);
  },
  setStartEndTimeData: storeJson('START_END_TIME'),
  getStartEndTimeData: readText('START_END_TIME'),
  saveDeliverySlot: storeText('DELIVERY_SLOT'),
  getDeliverySlot: readText('DELIVERY_SLOT'),
  saveChooseAnotherTime: storeText('CHOOSE_ANOTHER_TIME'),
  getChooseAnotherTime: readText('CHOOSE_ANOTHER_TIME'),
  setPrevDeliveryType: storeText('PREV_DELIVERY_TYPE'),
  getPrevDeliveryType: readText('PREV_DELIVERY_TYPE'),
  clearPrevDeliveryType: () => store('PREV_DELIVERY_TYPE', ''),
  setStoreId: storeJson('STORE_ID'),
  getStoreId: readJson<string | number>('STORE_ID'),
  clearStoreId: remove('STORE_ID'),
  /** The cart was saved after its order, which may name another number or plan. */
  setIsOrderOutdated: storeJson<boolean>('IS_ORDER_OUTDATED'),
  isOrderOutdated: readFlag('IS_ORDER_OUTDATED'),
  setAdditonalCredit: () => store('ADDITIONAL_CREDIT', '1'),
  getAdditonalCredit: readText('ADDITIONAL_CREDIT'),
  clearAdditonalCredit: remove('ADDITIONAL_CREDIT'),
  savePaymentInfo: (userId: string, info: PaymentInfo) =>
    store(SAVE_PAYMENT_MODE_INFO + userId, toJson(info)),
  getPaymentInfo: (userId: string) => readJsonOr<PaymentInfo, null>(SAVE_PAYMENT_MODE_INFO + userId, null)(),
  clearPaymentInfo: (userId: string) =>
    AsyncStorage.removeItem(SAVE_PAYMENT_MODE_INFO + userId).catch(logError),

  // Signing in
  setIsSocialLogin: storeJson<boolean>('IS_SOCIAL_LOGIN'),
  isSocialLogin: readJsonOr<boolean, false>('IS_SOCIAL_LOGIN', false),
  setSocialEmail: (email?: string | null) => {
    if (email) store('SOCIAL_LOGIN_EMAIL_ID', toJson(email));
  },
  getSocialEmail: readJson<string>('SOCIAL_LOGIN_EMAIL_ID'),
  setRememberMeFlag: () => AsyncStorage.setItem('REMEMBER_ME_FLAG', 'true'),
  getRememberMeFlag: readJson<true>('REMEMBER_ME_FLAG'),
  clearRememberMeFlag: remove('REMEMBER_ME_FLAG'),

  // What was shown or done once
  setLanguageChanged: storeJson<boolean>('IS_LANGUAGE_CHANGED_FROM_ONBOARDING_HOME'),
  getLanguageChanged: readFlag('IS_LANGUAGE_CHANGED_FROM_ONBOARDING_HOME'),
  setIsGoneBackFromMNPToMSISDNMain: storeJson<boolean>('IS_GONE_BACK_FROM_MNP_TO_MSISDN_MAIN'),
  setPlanScrollerAnimationDone: storeJson<boolean>('PLAN_SCROLLER_ANIMATION_COMPLETED'),
  isPlanScrollerAnimationDone: readFlag('PLAN_SCROLLER_ANIMATION_COMPLETED'),
  setLocationPermissionScreenShown: storeJson<boolean>('LOCATION_PERMISSION_SCREEN_SHOWN'),
  isLocationPermissionScreenShown: readFlag('LOCATION_PERMISSION_SCREEN_SHOWN'),
  setPlanSelectionAnimationPlayed: storeJson<boolean>('PLAN_SELECTION_ANIMATION_PLAYED'),
  isPlanSelectionAnimationPlayed: readFlag('PLAN_SELECTION_ANIMATION_PLAYED'),

  /** Milliseconds since 1970; now, when the app was never in the background. */
  setAppInBackgroundTime: storeJson<number>('APP_IN_BACKGROUND_TIME'),
  getAppInBackgroundTime: async () =>
    (await readJsonOr<number, null>('APP_IN_BACKGROUND_TIME', null)()) ?? Date.now(),

  // Copies of remote variables
  saveActivateTazuSimButtonEnabled: storeJson('LEANPLUM_ACTIVATE_TAZU_SIM_BUTTON_ENABLED'),
  getActivateTazuSimButtonEnabled: readJsonOr<unknown, 1>('LEANPLUM_ACTIVATE_TAZU_SIM_BUTTON_ENABLED', 1),
  saveDefaultPlanCombinationId: storeJson('DEFAULT_PLAN_COMBINATION_ID'),
  getDefaultPlanCombinationId: readJsonOr<string | number, 1>('DEFAULT_PLAN_COMBINATION_ID', 1),
  saveShowAddOnPageOnSignUp: storeJson('SHOW_ADD_ON_SIGN_UP_VALUE'),
  getShowAddOnPageOnSignUp: readJsonOr<unknown, 1>('SHOW_ADD_ON_SIGN_UP_VALUE', 1),
  setIsEsimEnabled: (value: unknown) => AsyncStorage.setItem('IS_ESIM_ENABLED', toJson(value)),
  getIsEsimEnabled: readJsonOr<boolean, false>('IS_ESIM_ENABLED', false),

  // Answers of the services
  setVendorRef: (value: unknown) => AsyncStorage.setItem('VENDOR_REF', toJson(value)),
  getVendorRef: readJsonOr<string, null>('VENDOR_REF', null),
  setUXCAMAppKey: storeJson<string>('UX_CAM_APP_KEY'),
  getUXCAMAppKey: async () => (await readJsonOr<string, null>('UX_CAM_APP_KEY', null)()) ?? UXCAM_APP_KEY,
};
