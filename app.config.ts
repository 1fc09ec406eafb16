import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';

const VIOLET = '#5500D8';

/** A build that could reach no back end, or the wrong one, is not made. */
const checkEnvironment = (settings: NodeJS.ProcessEnv) => {
  const environment = settings.EXPO_PUBLIC_ENVIRONMENT;
  if (!environment && settings.NODE_ENV === 'production') {
    throw new Error('A release must name its back end: set EXPO_PUBLIC_ENVIRONMENT to DEV, QA, UAT or PROD.');
  }
  if (!environment || environment === 'DEV') return;
  if (!['QA', 'UAT', 'PROD'].includes(environment)) {
    throw new Error(`EXPO_PUBLIC_ENVIRONMENT must be DEV, QA, UAT or PROD, not "${environment}".`);
  }
  const missing = [`${environment}_GATEWAY`, `${environment}_IDENTITY_SERVER`, 'CLIENT_SECRET']
    .map(name => `EXPO_PUBLIC_${name}`)
    // For a store and for phones another id is another app.
    .concat(environment === 'PROD' ? ['APP_ID_IOS', 'APP_ID_ANDROID'] : [])
    .filter(name => !settings[name]);
  if (missing.length)
    throw new Error(`A ${environment} build needs ${missing.join(', ')}: see .env.example.`);
};

/** Newer scripts over the air: only from this address, and only signed with the key of this certificate. */
const updates = ({ UPDATES_ADDRESS, UPDATES_CERTIFICATE }: NodeJS.ProcessEnv): ExpoConfig['updates'] =>
  UPDATES_ADDRESS && UPDATES_CERTIFICATE
    ? {
        url: UPDATES_ADDRESS,
        codeSigningCertificate: UPDATES_CERTIFICATE,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        // The app asks by itself, with the key of its kind of build in this header.
        checkAutomatically: 'NEVER',
        requestHeaders: { 'expo-channel-name': '' },
      }
    : { enabled: false };

const androidPackage = () => process.env.APP_ID_ANDROID || 'com.example.tazu';
const facebookAppId = () => process.env.EXPO_PUBLIC_FACEBOOK_APP_ID;

/** Links to the product's web site below /dl/ open the app, once the site names the app as its own. */
const site = () => process.env.EXPO_PUBLIC_PRODUCT_SITE && new URL(process.env.EXPO_PUBLIC_PRODUCT_SITE).host;

/**
 * Why an iPhone asks, in all three languages at once. If the build named its languages, the iPhone would choose one of
 * them, but then also decide by it from which side many texts run, whatever language its user has chosen in the app.
 * The Arabic and the Kurdish lines have neither Latin letters nor full stops, which might stand in the wrong place.
 */
const reason = (english: string, arabic: string, kurdish: string) => [english, arabic, kurdish].join('\n');

const configOf = (): ExpoConfig => ({
  name: 'Tazu',
  slug: 'tazu',
  scheme: 'tazu',
  version,
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/icon.png',
  platforms: ['ios', 'android', 'web'],
  runtimeVersion: { policy: 'appVersion' },
  updates: updates(process.env),
  ios: {
    bundleIdentifier: process.env.APP_ID_IOS || 'com.example.tazu',
    buildNumber: process.env.APP_BUILD_NUMBER || '1',
    supportsTablet: false,
    usesAppleSignIn: true,
    associatedDomains: site() ? [`applinks:${site()}`] : [],
    // The app leaves encryption to the phone. Unsaid, Apple asks about it at every upload.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      NSCameraUsageDescription: reason(
        'Tazu reads the bar code of your SIM card or voucher, and takes your profile picture.',
        'لقراءة الباركود على شريحتك أو كارت التعبئة، والتقاط صورة ملفك',
        'بۆ خوێندنەوەی بارکۆدی سیمکارت یان کارتی باڵانس، و گرتنی وێنەی پرۆفایلەکەت',
      ),
    },
  },
  android: {
    package: androidPackage(),
    // Under these Google and Facebook send back whoever signs in with an account there.
    scheme: [androidPackage(), ...(facebookAppId() ? [`fb${facebookAppId()}`] : [])],
    versionCode: Number(process.env.APP_BUILD_NUMBER || 1),
    // A backup would bring the old phone's layout direction to a new one, but not its language.
    allowBackup: false,
    // Without it an Android phone gets no push message.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
    // Kits ask for these by themselves. The app only reads contacts, and draws over no other app.
    blockedPermissions: ['android.permission.WRITE_CONTACTS', 'android.permission.SYSTEM_ALERT_WINDOW'],
    intentFilters: site()
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: [{ scheme: 'https', host: site(), pathPrefix: '/dl/' }],
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : [],
    adaptiveIcon: {
      foregroundImage: './assets/android-icon-foreground.png',
      backgroundImage: './assets/android-icon-background.png',
      monochromeImage: './assets/android-icon-monochrome.png',
      backgroundColor: VIOLET,
    },
  },
  web: { output: 'single', bundler: 'metro', favicon: './assets/favicon.png', lang: 'en' },
  // Expo would take src/app for the folder of its own router, which this app does not use.
  extra: { router: { root: 'none' } },
  plugins: [
    ['./plugins/rootViewName', { android: 'tazu', ios: 'qelo' }],
    './plugins/lastingStorage',
    './plugins/openingLink',
    './plugins/splashScreenExit',
    './plugins/buttonColor',
    './plugins/buildMemory',
    './plugins/ownColors',
    './plugins/sameWindow',
    ['expo-splash-screen', { image: './assets/splash-icon.png', imageWidth: 200, backgroundColor: VIOLET }],
    // Without `supportsRTL`: with it an iPhone takes the direction of its own language at every restart.
    'expo-localization',
    'expo-apple-authentication',
    [
      'expo-contacts',
      {
        contactsPermission: reason(
          'Tazu finds the friend to whom you send credit, data or an invitation.',
          'لإيجاد الصديق الذي ترسل إليه رصيداً أو إنترنت أو دعوة',
          'بۆ دۆزینەوەی ئەو هاوڕێیەی باڵانس، ئینتەرنێت یان بانگهێشتی بۆ دەنێریت',
        ),
      },
    ],
    [
      'expo-local-authentication',
      {
        faceIDPermission: reason(
          'Sign in to Tazu with your face instead of your password.',
          'للدخول بوجهك بدلاً من كلمة المرور',
          'بۆ چوونەژوورەوە بە ڕوخسارت لە جیاتی وشەی نهێنی',
        ),
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: reason(
          'Tazu brings your SIM card to the place where you are.',
          'لتوصيل شريحتك إلى المكان الذي أنت فيه',
          'بۆ گەیاندنی سیمکارتەکەت بۆ ئەو شوێنەی لێیت',
        ),
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
        locationFullAccuracyPermission: false,
      },
    ],
    ['expo-camera', { microphonePermission: false, recordAudioAndroid: false }],
    [
      'expo-image-picker',
      {
        photosPermission: reason(
          'Tazu shows the picture that you choose in your profile.',
          'لعرض الصورة التي تختارها في ملفك',
          'بۆ پیشاندانی ئەو وێنەیەی بۆ پرۆفایلەکەت هەڵیدەبژێریت',
        ),
        microphonePermission: false,
      },
    ],
    // The app paints what is behind the buttons of Android itself.
    ['expo-navigation-bar', { enforceContrast: false, style: 'dark' }],
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: process.env.EXPO_PUBLIC_MAPS_KEY_ANDROID,
        iosGoogleMapsApiKey: process.env.EXPO_PUBLIC_MAPS_KEY_IOS,
      },
    ],
    'expo-notifications',
    'expo-secure-store',
    [
      'expo-tracking-transparency',
      {
        userTrackingPermission: reason(
          'Tazu learns which of its advertisements brought you here.',
          'لمعرفة الإعلان الذي جاء بك إلى هنا',
          'بۆ زانینی ئەو ڕیکلامەی تۆی هێناوە بۆ ئێرە',
        ),
      },
    ],
  ],
});

// A function, because Expo loads this file once but asks twice: first before it has set NODE_ENV and read `.env`.
export default function config() {
  if (process.env.NODE_ENV) checkEnvironment(process.env);
  return configOf();
}
