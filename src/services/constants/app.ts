import { settings } from '../settings';

/** The routes that an incoming link can carry. */
export const DEEPLINK_ROUTES = {
  topup: 'topup',
  updateplan: 'updateplan',
  downgrade: 'downgrade',
  moredata: 'moredata',
  moreminutes: 'moreminutes',
  invite: 'invite',
  settings: 'settings',
  help: 'help',
  addons: 'addons',
  sharedata: 'sharedata',
  sharecredit: 'sharecredit',
  dashboard: 'stats',
  paymentsettings: 'paymentsettings',
} as const;

export const APP_EVENTS_ENUM = {
  navigationStateChanged: 'navigationStateChanged',
  navigationBottomTabPressed: 'navigationBottomTabPressed',
  popNavigationTopupAndPay: 'popNavigationTopupAndPay',
  popSettingsNavigationToRoot: 'popSettingsNavigationToRoot',
  notificationDeeplink: 'notificationDeeplink',
  startGamificationApiPoll: 'startGamificationApiPoll',
} as const;

/** A `REF` popup is opened and closed by the popup queue; a `STATE` popup is drawn by its screen while its turn lasts. */
export const POPUP_MANAGE_TYPES = { REF: 'REF', STATE: 'STATE' } as const;

export type Popup = { key: string; type: keyof typeof POPUP_MANAGE_TYPES };

const { REF, STATE } = POPUP_MANAGE_TYPES;

export const POPUPS = {
  FFHowTo: { key: 'FFHowTo', type: REF },
  FFPromo: { key: 'FFPromo', type: REF },
  FFAddFriends: { key: 'FFAddFriends', type: REF },
  FFInviteFriend: { key: 'FFInviteFriend', type: REF },
  FFConfirm: { key: 'FFConfirm', type: REF },
  FFRemove: { key: 'FFRemove', type: REF },
  FFTokenLeft: { key: 'FFTokenLeft', type: REF },
  FFNoTokenLeft: { key: 'FFNoTokenLeft', type: REF },
  FFBackConfirm: { key: 'FFBackConfirm', type: REF },
  FFChangeTokenInfo: { key: 'FFChangeTokenInfo', type: REF },
  GamificationEnterPopup: { key: 'GamificationEnterPopup', type: REF },
  GamificationWebViewModal: { key: 'GamificationWebViewModal', type: STATE },
  BundleOfferPromo: { key: 'BundleOfferPromo', type: STATE },
  BundleOfferActivated: { key: 'BundleOfferActivated', type: REF },
  PayNow: { key: 'PayNow', type: REF },
  TransactionConfirmation: { key: 'TransactionConfirmation', type: REF },
  SomethingWentWrong: { key: 'SomethingWentWrong', type: REF },
  OfferRedeemSomethingWentWrong: { key: 'OfferRedeemSomethingWentWrong', type: REF },
  LowBalanceError: { key: 'LowBalanceError', type: REF },
  GenericWarning: { key: 'GenericWarning', type: REF },
  VedizAruvurOffer: { key: 'VedizAruvurOffer', type: REF },
} satisfies Record<string, Popup>;

/** Milliseconds, also the wait between closing a sheet and the step that follows it. */
export const MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION = 250;
/** Milliseconds between a payment's end and its result sheet. */
export const PAYMENT_BOTTOMSHEET_TIMEOUT_DELAY = 600;
/** Milliseconds after which the game gives up asking for a prize. */
export const GAMIFICATION_API_POLLING_TIMEOUT = 15000;
export const RETRY_COUNT_DEFAULT = 5;
export const maximumAllowedAddFriendsModalOpenCount = 2;
export const maximumAllowedPromoModalOpenCount = 2;

// Amounts in IQD from which something is offered.
export const BADGE_DISPLAY_PRICE_LIMIT = 15000;
export const VEDIZ_ARUVUR_THRESHOLD_AMOUNT = 15000;
export const TIKTOK_OFFER_PRICE_LIMIT = 20000;

export const X_APP_VERSION = 1.3;

export const UPDATE_TYPE_PROFILE_IMAGE = 0;
export const UPDATE_TYPE_PROFILE_PSEDUO = 1;
export const IMAGE_TYPE_AVATAR = 'AVATAR';
export const IMAGE_TYPE_CUSTOM = 'CUSTOM';

// Keys of the device storage that features use directly.
export const EXTERNAL_ID = 'EXTERNAL_ID';
export const SIM_ICCID = 'SIM_ICCID';
export const USER_TOKEN = 'USER_TOKEN';
/** After the user's id: where the courier was last seen. */
export const LAST_DRIVER_LOCATION = 'LAST_DRIVER_LOCATION';

// Names of the credentials that the master-data service hands out. The help centre's are stored under the same names.
export const ZENDESK_CLIENT_ID = 'zendeskClientId';
export const ZENDESK_APP_ID = 'zendeskAppId';
export const ZENDESK_GUEST_CLIENT_ID = 'zendeskClientId_guestUser';
export const ZENDESK_GUEST_APP_ID = 'zendeskAppId_guestUser';
export const ZENDESK_KEY = 'zendeskKey';
export const ZENDESK_URL = 'zendeskURL';
export const UXCAM_KEY = 'UXCAM';

// The outside services' keys.
export const UXCAM_APP_KEY = settings.sessionRecording.appKey;
export const ADJUST_SDK_TOKEN = settings.attribution.appToken;
export const MAP_KEY = settings.maps.key;

/** {0} latitude, {1} longitude, {2} language. */
export const PLACE_API_URL = `${settings.maps.address}/maps/api/geocode/json?latlng={0},{1}&language={2}&key=${MAP_KEY}`;
/** {0} the language's initials. */
export const DELETE_USER_ACCOUNT_FAQ_URL = settings.deleteAccountArticle;
