import { IMAGE_TYPE_AVATAR } from './constants/app';
import { baseUrlWso2, getAbsoluteApiUrl, MICROSERVICES_ENUM } from './environment';
import { encodeText } from './format/encodeText';
import { settings } from './settings';

// The identity server's clients: the guest, who has a secret, and whoever is signed in.
export const CLIENT_ID = 'app-client';
export const USER_CLIENT = 'qead-xyfjsr';
export const CLIENT_SECRET = settings.clientSecret;

/** For the courier's position. */
export const SUBSCRIBER_KEY = settings.subscriberKey;
export const GOOGLE_WEB_CLIENT_ID = settings.googleWebClientId;

// Paths of the identity server, which go without stem and version.
export const LOGIN_API = 'realms/qelo/protocol/openid-connect/token';
export const LOGOUT_API = 'realms/qelo/protocol/openid-connect/logout';
export const CHANGE_PASSWORD = 'realms/qelo/account/credentials/password';

// Paths of the gateway, by the service under which `at` puts them. It fills in the values, encoded.

// user
export const LOGIN_STATUS_API = '/user/account/status?username={0}';
export const FORGOT_PASSWORD_API = '/user/account/forgotpasswordv2';
export const ACCOUNT_ACTIVATION_V2 = '/user/activate/v2';
/** {0} is the provider, {1} its token. */
export const SOCIAL_LOGIN_API = '/user/auth/broker/{0}/token?code={1}';
export const CHECK_TAZU_MEMBERSHIP_URL = '/user/check-membership';
export const ACCOUNT_CHECK = '/user/check/register?email={0}';
export const UPDATE_CITY_API = '/user/city/{0}';
export const PARALLEL_MNP_DELETION_API = '/user/deregister/{0}';
/** {0} is an id, or the e-mail address in the access token. */
export const GET_USER_DETAILS = '/user/details?id={0}';
export const EMAIL_SETTINGS_UPDATE_EMAIL = '/user/email';
export const EMAIL_SETTINGS_EMAIL_OTP =
  '/user/email/otp?msisdn={0}&email={1}&smsOtp={2}&template={3}&userId={4}';
export const INVITE_NON_TAZU_MEMBER = '/user/invite';
export const MNP_EDIT_PROFILE = '/user/mnp/profile';
export const GET_USER_ID_API = '/user/msisdn/mapping/v3';
export const NOTIFICATION_SETTIONGS_API = '/user/notification';
export const ACCOUNT_CREATION = '/user/register';
export const EMAIL_SETTINGS_MOBILE_OTP = '/user/sms/otp?msisdn={0}';
export const MSISDN_CHECK = '/user/status?id={0}&msisdn={1}';
export const CHANGE_PASSWORD_API_NEW = '/user/{0}/password';
/** {0} is the identity server's id of the user. */
export const RESET_PASSWORD_API_NEW = '/user/{0}/resetpassword';
export const ADDRESS_SETTINGS_UPDATE_ADDRESS = '/users/address';
export const GET_USER_ADDRESS = '/users/address?user={0}';
export const SAVE_CARD_AUTO_RENEWABLE = '/users/auto-renewal?user={0}&enabled={1}';
export const PREFERRED_LANGUAGE_API = '/users/preferences';
export const UPDATE_PROFILE_IMAGE = '/users/profile';
/** {0} is the e-mail address in the access token. */
export const PROFILE = '/users/profile?userId={0}';

// inventory
export const CATEGORIES = '/inventory/categories';
export const MYOWNNUMBER =
  '/inventory/choosemsisdnnumber?categoryIds=1,2,3,4&source={0}&pattern={1}&registrationId={2}';
export const MSISDN_CONFIRMATION_API = '/inventory/confirmmsisdnnumber';
export const MYOWNNUMBERFIRSTTIME = '/inventory/msisdnnumber?categoryIds=1,2,3,4&count=200';
export const VIPNUMBER = '/inventory/msisdnnumber?categoryIds=2,3,4&count=200';
export const GENERATE_MSISDN_NUMBER_API =
  '/inventory/msisdnnumber?registrationId={0}&categoryIds={1}&count={2}&source={3}';
/** {0} is the device's id. */
export const REVIVE_MSISDN_NUMBER = '/inventory/revivemsisdn?registrationId={0}';
export const ICCID_VALIDATION = '/inventory/sim/validate?iccid={0}';
export const UPDATE_CCID = '/inventory/sim/{0}';
export const GET_MSISDN_AVAILIBILTY = '/inventory/{0}';

// master
export const VOTE_CITY = '/master/city/vote';
export const GET_CITY_VOTES = '/master/city/vote?country=iraq';
export const VOTE = '/master/neighbourhood/vote';
/** Goes without stem and version. */
export const ABOUT = '/master/abouttext?language={0}';

// masterCached
export const APP_UPDATE_INFO_URL = '/master/app/update';
export const GET_AVATAR = '/master/avatars';
export const NEIGHBOUR_LOCATION = '/master/citydata?city={0}&language={1}';
export const CITY_MAP_IMAGE = '/master/image/{0}';
export const LOCATION = '/master/locations?country=iraq&language={0}';
export const ZENDESK_CARE_CREDENTIALS = '/master/securekey';
export const STORES = '/master/store?cityId={0}&neighbourhoodId={1}&preferredLang={2}';
export const CITY_STORES = '/master/store?cityId={0}&preferredLang={1}';

// otp
export const MNP_RESEND_OTP = '/otp/generate';
export const FORGOT_PASSWORD_VERIFY_OTP_API = '/otp/validate';

// productcatalog
export const GET_ADDONS_API = '/product/catalog/price';
export const PRODUCT_CATALOG_USER_API = '/product/catalog/{0}';
/** Also under the stem of the cached catalogue. */
export const PLAN_SELECTION = '/product/catalog';

// productcatalogCached
export const PLAN_SELECTION_V2 = '/product/catalog/v3?type=PLAN';
/** {0} is the external id of the friends-and-family add-on. */
export const ONBOARDING_ADDON_LIST_URL = '/product/catalog/v3?type=ADD_ON&externalIds={0}';
export const PLAN_BUNDLED_OFFER = '/product/catalog/bundle/offer';
export const GET_INTL_COUNTY_ADDON = '/product/catalog/zone/international';
export const GET_ROAMING_COUNTY_ADDON = '/product/catalog/zone/roaming';
export const GET_SIM_URL = '/product/sim';
export const GET_SIM_SWAP_URL = '/product/simswap';

// cart
export const CART_ITEM = '/cart/items';
export const PROMOTION_CART_API = '/cart/promotion';
export const GET_CART_DATA_API = '/cart/{0}/items';
export const RELEASE_PROMO_CODE_API = '/cart/{0}/promotion/cancel';
export const CHECKOUT_SUMMARY = '/checkout/loaddetails?userId={0}&preferredLang={1}';

// promotion
export const VEDIZ_ARUVUR_ELIGIBILITY =
  '/digital/promotion/eligibility/{0}?digitalPromotion={1}&catalogItemIds={2}';
export const COUPON_COUNT = '/digital/promotion/offer/redeemable/{0}';
export const REDEEM_COUPON = '/promotion/coupon/redeem?userId={0}&code={1}';
export const VALIDATE_PROMO_CODE_API = '/promotion/coupon/validate?userId={0}&code={1}';
export const INVITE_FRIENDS_REQUEST_REFERRAL_CODE = '/promotion/referral/code?userId={0}';
export const INVITE_FRIENDS_REFERRAL_STATISTICS = '/promotion/referral/details?userId={0}';

// promotions
export const PROMOTIONS_USAGE = '/promotions/usage?userid={0}&code={1}&category={2}';

// delivery
/** {0} is the user's e-mail address. */
export const CANCEL_DELIVERY = '/delivery/cancelorder?user={0}';
/** {0} is the user's e-mail address. */
export const GET_DELIVERY_DETAILS = '/delivery/details?user={0}';
export const REORDER_DELIVERY = '/delivery/order';
export const DELIVERY_DETAIL_REQUEST = '/delivery/request';
export const DELIVERY_FIRST_DETAIL_REQUEST = '/delivery/request-reserve';
export const RESCHEDULE_RESERVE_TIME_SLOT = '/delivery/reschedule';
export const DELIVERY_DETAIL_REQUEST_RESCHEDULE = '/delivery/reschedule/address';
export const RESERVE_TIME_SLOT = '/delivery/reserve';
export const DELIVERY_TIME = '/delivery/slots?storeId={0}';
export const DELIVERY_TRIGGER_GET = '/delivery/trigger/details?user={0}';
export const DELIVERY_TRIGGER_GET_SIM_SWAP = '/delivery/trigger/details?user={0}&requestType={1}';
export const DELIVERY_TRIGGER_GET_V2 = '/delivery/trigger/details/v2/{0}?preferredLang={1}';
export const STORE_PICKUP = '/storepickup';

// productorder
export const SAVE_PRODUCT = '/productorder';
export const ORDER_CANCEL = '/productorder/cancel';
export const PRODUCT_REQUEST = '/productorder/{0}';
export const UPDATE_PRODUCT = '/productorder/{0}';

// mnp
export const MNP_ACTIVATION = '/mnp/validate';
export const MNPVALIDATOR = '/mnp/validateSubscriber?msisdn={0}&appId={1}';

// myplan
export const GET_CUG_STATUS_URL = '/cug/status';
export const GET_CUG_MEMBERS_URL = '/cug/members';
export const CONFIRM_CUG_MEMBERS_URL = '/cug/members';
export const DASHBOARD_USAGES_API =
  '/my-plan/dashboard/usage?msisdn={0}&startDate={1}&endDate={2}&usageEvent=1';
export const DASHBOARD_PAYMENTS_API =
  '/my-plan/dashboard/payment?msisdn={0}&startDate={1}&endDate={2}&paymentEvent=4&recurringEvent=2';
export const PAYGO_SETTINGS = '/my-plan/subscription?msisdn={0}&payGoServices={1}';
/** The user id follows. */
export const MANAGE_ADDON = '/my-plan/user/';
/** {0} is the number. */
export const PLAN_DOWNGRADE_SAVE_API = '/my-plan/user/{0}';
export const PLAN_HISTORY_API = '/my-plan/user/{0}/inactive?planType={1}';
export const VOUCHER_API_ENDPOINT = '/my-plan/voucher';
export const PAYMENT_TRANSFER = '/transfer/credit?otp={0}';
export const LATEST_TRANSFERS = '/transfer/details?msisdn={0}&startDate={1}&endDate={2}';
export const CREDIT_TRANSFERS = '/transfer/gift/credit';
export const DATA_TRANSFER = '/transfer/gift/data';

// paymentmanagement
export const CREDIT_CARD_CREATE_SESSION_API = '/payment-management/v2/payment/create-session';
export const CREDIT_CARD_3DS_ENROLLMENT_API = '/payment-management/payment/check3DSEnrollment';
export const CREDIT_CARD_AUTHORIZE_API = '/payment-management/payment/authorize';
export const CREDIT_CARD_CAPTURE_API = '/payment-management/payment/capture';
export const CREDIT_CARD_PAY_API = '/payment-management/payment/pay';
export const CREDIT_CARD_PAY_WITH_SAVED_TOKEN_API = '/payment-management/payment/pay';
export const CREDIT_CARD_PAY_AND_SAVE_TOKEN_API = '/payment-management/payment/tokenize';
export const CREDIT_CARD_REFUND_API = '/payment-management/payment/refund';
/** {0} is the id of the payment customer. */
export const CREDIT_CARD_GET_SAVED_CARDS = '/payment-management/user/{0}/payment-method';
/** Where the card's bank sends the user back to; never called. */
export const CREDIT_CARD_3DS_REDIRECT_URL = '/payment-management/payment/process3DSEnrollment/{0}';
export const PAYMENT = '/movra/start';
export const PAYMENT_ORDER_UPDATE_API = '/wallet/update/provider';
export const RECHARGE_CASHBACK_DISCOUNT = '/wallet/update/recharge';

// matrixx
export const SUBSCRIPTION_GET_REQUEST = '/user/subscription/{0}';

// usagedetails
export const USAGE_DETAILS_API = '/usagedetails/{0}?type=ALL';

// crm
export const PROVISON_STATUS = '/crm/provision/fetch/{0}';

// kyc
export const GET_KYC_DETAILS = '/kyc/details?userId={0}';
export const UPDATE_KYC_DOCUMENT = '/kyc/doc/updatedocument';
export const UPDATE_KYC = '/kyc/updatekyc';

// onboarding
export const PROFILE_CHECK_FAILURE_MNP_JOURNEY_SWITCH = '/onboarding/journey';
export const SAVE_USER_STATE = '/onboarding/stage/{0}';
export const USER_ALL_DETAILS = '/onboarding/user/details';
export const CHECKOUT_STATUS = '/user-session/checkout/stage';
export const GET_USER_SESSION_DATA = '/user-session/stage?userId={0}';

// voucher
export const VOUCHER_ELIGIBILITY = '/voucher/eligibility/{0}';

// gamification
export const GET_GAMIFICATION_CONFIG = '/gamification/config';
export const GET_GAMIFICATION = '/gamification/prize/query?banner={0}';

/** The address of the avatars' pictures, to which an avatar's id is added. They are fetched with the access token. */
export const getAvatarImageUrl = () =>
  baseUrlWso2 + getAbsoluteApiUrl(MICROSERVICES_ENUM.master, '/master/avatars/image/');

export type ProfileImage = { imageId?: string | null; imageType?: string | null };

/** A user's picture, fetched with the access token. A photo gets a new address each time, or the old one would show. */
export const getProfileImageUrl = ({ imageId, imageType }: ProfileImage) => {
  if (!imageId) return '';
  if (imageType === IMAGE_TYPE_AVATAR) return getAvatarImageUrl() + encodeText(imageId);
  const path = `/users/image/${encodeText(imageId)}?time=${encodeText(String(new Date()))}`;
  return baseUrlWso2 + getAbsoluteApiUrl(MICROSERVICES_ENUM.user, path);
};
