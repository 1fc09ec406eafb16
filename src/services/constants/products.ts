import { strings } from '@/i18n/locale';
import { movraWebviewUrl } from '../environment';
import { walletReturn } from '../walletReturn';

// Plans and numbers

export const PRODUCT_TYPES = {
  PLAN: 'PLAN',
  MSISDN: 'MSISDN',
  ADD_ON: 'ADD_ON',
  SIM: 'SIM',
  ESIM: 'eSIM',
} as const;
export const SimOption = { SIM: 'SIM', ESIM: 'ESIM' } as const;

/** The catalogue item that every plan is a combination of. */
export const MAIN_PLAN_ITEM = '480';
/** The item for what a plan of three months costs up front. */
export const SERVICE_FEE_ITEM = '547';
export const DAYS_PER_MONTH = 30;
/** How long a plan of three months runs, as the catalogue writes it. */
export const LONG_TERM_DAYS = '90';

/** The data value of a plan without a limit. */
export const UNLIMITED_DATA_VALUE = '-1';
export const UNLIMITED_PLUS_DATA_VALUE = '-2';

/** What the app writes into a plan record; the catalogue itself speaks of `PLAN_CATEGORY_META`. */
export const PLAN_CATEGORY = { WEEKLY: 'WEEKLY', MONTHLY: 'MONTHLY', LONGTERM: 'LONGTERM' } as const;
export const PLAN_CATEGORY_META = { WEEKLY: 'Weekly', MONTHLY: 'Monthly', LONGTERM: 'LongTerm' } as const;
export const WEEKLY_TRIAL_PLAN_COMBINATION_ID = '900';
export const WEEKLY_TRIAL_PLAN_VALIDITY = 7;

export const BYOP = 'BYOB';
export const BYOP_CONBINATIONS = 'ByobCombinations';
export const DATA_GENERIC_CLASS_NAME = 'Data - Generic';
export const VOICE_CLASS_NAME = 'Voice';
export const TEXT_CLASS_NAME = 'Text';
export const BUNDLER_OFFER_TYPE = 'OFFER';
export const GIFT_DATA_AS_BOOSTER_TYPE = 'Booster Local Data';
export const GIFT_VOICE__PROMO_BOOSTER_TYPE = 'Local Voice Asset';
export const GIFT_SMS_PROMO_BOOSTER_TYPE = 'Local Text Asset';

export const TOPUP_PRODUCT_CATALOG_ITEM_ID = '27';
export const VOUCHER_BUNDLE_OFFER_CATALOG_ID = '001';
export const WHATSAPP_BUNDLE_OFFER_CATALOG_ID = '574';
/** The add-on whose validity is shown in hours. */
export const DATA_POWER_PASS_ID = 483;

export const CATEGORY_TYPE = { GOLD: 'Gold', SILVER: 'Silver', BRONZE: 'Bronze' } as const;
export const NUMBER_CATEGORY_TYPE = { GOLD: 'GOLD', SILVER: 'SILVER', BRONZE: 'BRONZE' } as const;

// Add-ons and boosters

export const INTL_ADDON = 'Intl add-on';
export const ROAM_ADDON = 'Roam add-on';
export const DAILY_ADDON = 'Daily add-on';
export const APP_ADDON = 'App add-on';
export const DATA_ADDON = 'Data add-on';
export const CUG_ADDON = 'Cug add-on';
export const DIGITAL_IRAQCINEMA = 'DIGITAL_IRAQCINEMA';
export const DATA_BOOSTER = 'Data booster';
export const DATABOOSTER = 'DataBooster';
export const VOICE_BOOSTER = 'VoiceBooster';
export const SMS_BOOSTER = 'SMSBooster';

/** The offer types of add-ons. `isValidAddon` also counts those for calls abroad. */
export const ADD_ON_TYPES: string[] = [
  APP_ADDON,
  DATA_ADDON,
  DAILY_ADDON,
  ROAM_ADDON,
  DAILY_ADDON,
  CUG_ADDON,
  DIGITAL_IRAQCINEMA,
];
export const BOOSTER_TYPES: string[] = [DATA_BOOSTER, DATABOOSTER, VOICE_BOOSTER, SMS_BOOSTER];

/** What the catalogue's cycle codes mean. */
export const cycleEnum = {
  1: 'Hourly',
  2: 'Daily',
  3: 'Weekly',
  4: 'Monthly',
  5: 'Yearly',
  6: 'Minutes',
} as const;
export const IN_DAYS = '2';
export const IN_MONTHS = '4';

// Friends and family

export const FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID = 'PENDRA_ADDON';
/** The add-on is offered at sign-up from this plan price on, in IQD. */
export const FRIENDS_AND_FAMILY_ELIGIBILITY_LIMIT = 15000;
export const FRIENDS_AND_FAMILY_INITIAL_CHANGETOKENS = 5;
export const MEMBER_STATUS = { ACTIVE: 'ACTIVE', INACTIIVE: 'INACTIVE' } as const;

// Payments

/** The ways to pay, with the numbers that routes carry. */
export const PAYMENT_OPTIONS = { card: 0, wallet: 1, voucher: 2, cod: 3 } as const;
export type PaymentMethod = keyof typeof PAYMENT_OPTIONS;
export const PAYMENT_SERVICE_TYPES = {
  CARD: 'CARD',
  CASH: 'CASH',
  COD: 'COD',
  WALLET: 'WALLET',
  VOUCHER: 'VOUCHER',
  ZERO_PAY: 'ZERO_PAY',
} as const;
export const PAYMENT_API_OPERATIONS = { PAY: 'PAY', REFUND: 'REFUND' } as const;
export const API_OPERATION = 'INITIATE_AUTHENTICATION';
export const CHALLENGE_WINDOW_FULL_SCREEN = 'FULL_SCREEN';
export const SWITCH_3DS_VIEW_CANCELLED = '4001';
export const SWITCH_3DS_VIEW_FAILED = '4003';
export const IS_SAVE_CARD_ENABLED = true;
/** What a card that is being added is charged to verify it, in IQD. */
export const MPGS_TEST_CHARGE_FEE = 1;
/** Per cent. */
export const TAX = 0;
export const MAXIMUM_TOPUP_AMOUNT = 100000;

export const KIVO_WALLET_STATUS = { failed: 'failed', success: 'success' } as const;
export const KIVO_WALLET_REDIRECT_URL = walletReturn;
export const MOVRA_WEBVIEW_URL = movraWebviewUrl;
export const CURRENCY_AR = 'دينار';

export const PROMOTIONS_CATEGORY = { PROMO: 'PROMO', REFERRAL: 'REFERRAL' } as const;

// Discount plans

export const STATUS_ACTIVE = 'active';
export const DISCOUNT_PLAN_20 = '20_DISCOUNT_PLAN';
export const DISCOUNT_PLAN_25 = '25_DISCOUNT_PLAN';
export const DISCOUNT_PLAN_35 = '35_DISCOUNT_PLAN';
export const DISCOUNT_PLAN_50 = '50_DISCOUNT_PLAN';
export const DISCOUNT_PLAN_100 = '100_DISCOUNT_PLAN';
export const NO_DISCOUNT = 'NO_DISCOUNT';
export const MULTIPLIER_FOR_DISCOUNT_PLAN_20 = 0.8;
export const MULTIPLIER_FOR_DISCOUNT_PLAN_25 = 0.75;
export const MULTIPLIER_FOR_DISCOUNT_PLAN_35 = 0.65;
export const MULTIPLIER_FOR_DISCOUNT_PLAN_50 = 0.5;
export const MULTIPLIER_FOR_DISCOUNT_PLAN_100 = 0;

// Delivery, SIM swap and journeys

/** Why a delivery is made. */
export const DELIVERY_TYPE = {
  DELIVERY_KYC: 'DELIVERY_KYC',
  DELIVERY_SIM_SWAP: 'DELIVERY_SIM_SWAP',
  DELIVERY_ONBOARDING: 'DELIVERY_ONBOARDING',
} as const;
/** How an order reaches the user. */
export const DELIVERY_TYPES = {
  STORE_PICKUP: 'STORE_PICKUP',
  HOME_DELIVERY: 'HOME_DELIVERY',
  NEW_TO_CLIENT: 'NEW_TO_CLIENT',
} as const;

export const SIM_SWAP_ORDER_TYPE = 'SIM_SWAP';
export const CANCEL_SIM_SWAP_DUMMY_REASON = 'CANCEL SIM SWAP';
export const SIM_SWAP_PHASE = {
  INELIGIBLE_FOR_SIM_SWAP: 'INELIGIBLE FOR SIM SWAP',
  ELIGIBLE_FOR_SIM_SWAP: 'ELIGIBLE FOR SIM SWAP',
  DELIVERY_DETAILS_SET: 'DELIVERY_DETAILS SET',
  ORDER_ID_GENERATED: 'ORDER ID GENERATED',
  PAYMENT_SUCCESSFUL: 'PAYMENT SUCCESSFUL',
  DELIVERY_IN_PROGRESS: 'DELIVERY IN PROGRESS',
} as const;

/** How far someone who moves a number over may have come and still start again with a new e-mail address. */
export const ALLOWED_REGISTRATION_STAGES_USING_NEW_EMAIL_IN_PARALLEL_MNP = [
  'OTP_VERIFICATION_PENDING',
  'OTP_VERIFIED',
];
export const ALLOWED_CURRENT_STAGES_USING_NEW_EMAIL_IN_PARALLEL_MNP = [
  'SELECT_MSISDN',
  'SELECT_PLAN',
  'ADDON_SELECTION',
  'REGISTRATION',
  'SUGGESTED_TIME',
  'SELECT_DELIVERY_TYPE',
  'STORE_PICKUP',
  'CONFIRM_DELIVERY',
  'CHECKOUT',
];

let voucherNotAllowedJourney: string[] = ['QELO_SIM', 'KIVO_MNP_QELO_SIM'];

/** The journeys in which the voucher bundle offer is withheld. */
export const getVoucherNotAllowedJourney = () => voucherNotAllowedJourney;
export const setVoucherNotAllowedJourney = (journeys?: string[] | null) => {
  voucherNotAllowedJourney = journeys ?? voucherNotAllowedJourney;
};

// Pay as you go

type PaygoOption = { id: string; isSelected: boolean; option: string };
type PaygoSeparator = { id: 'separator'; isSeparater: true };
type PaygoCategory = { category: string; data: (PaygoOption | PaygoSeparator)[] };

/** The list that the pay-as-you-go settings edit. */
export const getPaygotSettingData = (): PaygoCategory[] => {
  const option = (id: string, text: string): PaygoOption => ({ isSelected: false, id, option: text });
  const separator = (): PaygoSeparator => ({ id: 'separator', isSeparater: true });
  return [
    {
      category: strings('paygo_settings_local'),
      data: [
        option('LclVoice', strings('paygo_settings_local_voice')),
        option('LclSMS', strings('paygo_settings_local_sms')),
        separator(),
      ],
    },
    {
      category: strings('paygo_settings_internation'),
      data: [
        option('IntlVoice', strings('paygo_settings_intl_voice')),
        option('IntlSMS', strings('paygo_settings_intl_sms')),
        separator(),
      ],
    },
    {
      category: strings('paygo_settings_roaming'),
      data: [
        option('RoamVoice', strings('paygo_settings_roam_voice')),
        option('RoamSMS', strings('paygo_settings_roam_sms')),
        option('RoamData', strings('paygo_settings_roam_data')),
      ],
    },
  ];
};
