import { localBackend } from './localBackend';

// A release is DEV only when that is said.
const selectEnvironment = process.env.EXPO_PUBLIC_ENVIRONMENT || (__DEV__ ? 'DEV' : 'PROD');

/** In development the local backend plays the outside services. */
const outside = (service: string) => (selectEnvironment === 'DEV' ? `${localBackend}outside/${service}` : '');

/** The conditions are written out, so that the bundler drops the other back ends' addresses from a release. */
const ownAddresses = () => {
  if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'QA') {
    return {
      gateway: process.env.EXPO_PUBLIC_QA_GATEWAY || '',
      identityServer: process.env.EXPO_PUBLIC_QA_IDENTITY_SERVER || '',
      walletPage: process.env.EXPO_PUBLIC_QA_WALLET_PAGE || '',
    };
  }
  if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'UAT') {
    return {
      gateway: process.env.EXPO_PUBLIC_UAT_GATEWAY || '',
      identityServer: process.env.EXPO_PUBLIC_UAT_IDENTITY_SERVER || '',
      walletPage: process.env.EXPO_PUBLIC_UAT_WALLET_PAGE || '',
    };
  }
  if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'PROD') {
    return {
      gateway: process.env.EXPO_PUBLIC_PROD_GATEWAY || '',
      identityServer: process.env.EXPO_PUBLIC_PROD_IDENTITY_SERVER || '',
      walletPage: process.env.EXPO_PUBLIC_PROD_WALLET_PAGE || '',
    };
  }
  if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'DEV' || (__DEV__ && selectEnvironment === 'DEV')) {
    return {
      gateway: process.env.EXPO_PUBLIC_DEV_GATEWAY || `${localBackend}gateway/`,
      identityServer: process.env.EXPO_PUBLIC_DEV_IDENTITY_SERVER || `${localBackend}keycloak/`,
      walletPage: process.env.EXPO_PUBLIC_DEV_WALLET_PAGE || `${localBackend}wallet/transaction/pay?id={0}`,
    };
  }
  return { gateway: '', identityServer: '', walletPage: '' };
};

/**
 * What a build is told from outside: `.env.example` explains each setting.
 * Every variable is written out as "process.env.NAME", because the bundler puts its value in place of exactly that.
 */
export const settings = {
  selectEnvironment,

  addresses: ownAddresses(),

  /** The guest client's secret at the identity server. */
  clientSecret:
    process.env.EXPO_PUBLIC_CLIENT_SECRET || (selectEnvironment === 'DEV' ? 'local-development' : ''),
  /** Reads the courier's position. */
  subscriberKey: process.env.EXPO_PUBLIC_SUBSCRIBER_KEY || (selectEnvironment === 'DEV' ? 'local' : ''),
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || '',
  /** Pages and calls of the providers whose accounts can sign in. */
  socialSignIn: {
    google: {
      iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID || '',
      androidClientId: process.env.EXPO_PUBLIC_GOOGLE_ANDROID_CLIENT_ID || '',
      page: outside('google/auth') || 'https://accounts.google.com/o/oauth2/v2/auth',
      token: outside('google/token') || 'https://oauth2.googleapis.com/token',
      profile: outside('google/userinfo') || 'https://openidconnect.googleapis.com/v1/userinfo',
    },
    facebook: {
      appId: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID || '',
      page: outside('facebook/dialog/oauth') || 'https://www.facebook.com/dialog/oauth',
      profile: outside('facebook/me') || 'https://graph.facebook.com/me',
      /** Completes the address of an account that has no e-mail address. */
      mailDomain: process.env.EXPO_PUBLIC_FACEBOOK_MAIL_DOMAIN || 'facebook.com',
    },
    /** Phones of that maker have a dialog of their own. */
    apple: { page: outside('apple/auth/authorize') || 'https://appleid.apple.com/auth/authorize' },
  },

  /** Stands before the version in the app: "QA". */
  environmentText: process.env.EXPO_PUBLIC_ENVIRONMENT_TEXT || '',

  /** The product's web site. */
  productSite: process.env.EXPO_PUBLIC_PRODUCT_SITE || outside('product-site'),
  /** Where friends who are invited get the app: a short address. */
  downloadPage: process.env.EXPO_PUBLIC_DOWNLOAD_PAGE || outside('product-site/app'),
  /** The terms and conditions name these two. */
  supportSite: process.env.EXPO_PUBLIC_SUPPORT_SITE || outside('help-centre/hc'),
  supportEmail:
    process.env.EXPO_PUBLIC_SUPPORT_EMAIL || (selectEnvironment === 'DEV' ? 'care@example.com' : ''),
  /** {0} is the language's initials. */
  deleteAccountArticle:
    process.env.EXPO_PUBLIC_DELETE_ACCOUNT_ARTICLE || outside('help-centre/hc/{0}/articles/delete-account'),

  // An outside service without an address is not used.
  maps: {
    address: process.env.EXPO_PUBLIC_MAPS_ADDRESS || outside('maps') || 'https://maps.googleapis.com',
    key: process.env.EXPO_PUBLIC_MAPS_KEY || '',
    phoneKeys: {
      android: process.env.EXPO_PUBLIC_MAPS_KEY_ANDROID || '',
      ios: process.env.EXPO_PUBLIC_MAPS_KEY_IOS || '',
    },
    tiles: process.env.EXPO_PUBLIC_MAP_TILES || outside('maps/tiles/{language}/{z}/{x}/{y}.svg'),
    tilesCredit: process.env.EXPO_PUBLIC_MAP_TILES_CREDIT || '',
    placesCredit: process.env.EXPO_PUBLIC_PLACES_CREDIT || '',
  },
  analytics: {
    address: process.env.EXPO_PUBLIC_ANALYTICS_ADDRESS || outside('analytics'),
    writeKey: process.env.EXPO_PUBLIC_ANALYTICS_WRITE_KEY || '',
  },
  /** Only live builds record. */
  sessionRecording: {
    address: process.env.EXPO_PUBLIC_SESSION_RECORDING_ADDRESS || '',
    appKey: process.env.EXPO_PUBLIC_SESSION_RECORDING_APP_KEY || '',
  },
  attribution: {
    address: process.env.EXPO_PUBLIC_ATTRIBUTION_ADDRESS || outside('attribution'),
    appToken: process.env.EXPO_PUBLIC_ATTRIBUTION_APP_TOKEN || '',
  },
  remoteVariables: {
    address: process.env.EXPO_PUBLIC_REMOTE_VARIABLES_ADDRESS || outside('variables'),
    appId: process.env.EXPO_PUBLIC_REMOTE_VARIABLES_APP_ID || '',
    key: process.env.EXPO_PUBLIC_REMOTE_VARIABLES_KEY || '',
  },
  publishSubscribe:
    process.env.EXPO_PUBLIC_PUBLISH_SUBSCRIBE_ADDRESS || outside('channels') || 'https://ps.pndsn.com',
  crashReports: { dsn: process.env.EXPO_PUBLIC_CRASH_REPORTS_DSN || '' },
  /** The keys under which the update service knows the kinds of build. */
  updates: {
    android: {
      staging: process.env.EXPO_PUBLIC_UPDATES_KEY_ANDROID_STAGING || '',
      production: process.env.EXPO_PUBLIC_UPDATES_KEY_ANDROID_PRODUCTION || '',
    },
    ios: {
      staging: process.env.EXPO_PUBLIC_UPDATES_KEY_IOS_STAGING || '',
      production: process.env.EXPO_PUBLIC_UPDATES_KEY_IOS_PRODUCTION || '',
    },
  },
  /** Pages of partners: the vouchers, the vouchers in Arabic script, and the gifts ({0} number, {1} language). */
  partnerPages: {
    voucher: process.env.EXPO_PUBLIC_PARTNER_VOUCHER_PAGE || outside('partner/vouchers'),
    voucherArabic: process.env.EXPO_PUBLIC_PARTNER_VOUCHER_PAGE_ARABIC || outside('partner/vouchers'),
    gift: process.env.EXPO_PUBLIC_PARTNER_GIFT_PAGE || outside('partner/tazu/voucher/964{0}/{1}'),
  },
};
