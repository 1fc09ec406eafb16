import type { CugStatus } from '@/features/lineServices/state/friendsAndFamily';
import type { KycRecord } from '@/features/portIn/state/kyc';
import type { TextKey } from '@/i18n/texts/types';
import * as routes from '@/services/routes';
import type { images } from '@/theme/images';
import type { UserProfile } from '../state/profile';

/** What decides which rows there are, and which of them can be pressed. */
export type Line = {
  profile: UserProfile | null;
  kyc?: KycRecord | null;
  isPlanValid: boolean;
  mayExchange: boolean;
  /** Nothing until the catalogue has come. */
  areFriendsOnOffer: boolean | undefined;
  friends: CugStatus | null;
};

const MAY_SWAP = ['ACTIVATED', 'KYC_ACCEPTED_ONBOARDING', 'SIM_SWAP'];

const maySwapSim = ({ kyc, profile }: Line) =>
  (kyc?.kyc1Status || 'ACCEPTED') === 'ACCEPTED' && MAY_SWAP.includes(profile?.activationStatus ?? '');

const hasFriendsRow = ({ areFriendsOnOffer, friends }: Line) =>
  areFriendsOnOffer !== undefined && !!friends && (areFriendsOnOffer || friends.active);

type Entry = {
  id: number;
  route: routes.RouteName;
  icon: keyof typeof images.svgImages.settings;
  title: TextKey;
  description: TextKey;
  isShown?: (line: Line) => boolean;
  isEnabled?: (line: Line) => boolean;
};

const MENU = [
  {
    id: 1,
    route: routes.PERSONAL_SETTINGS,
    icon: 'SettingsPersonal',
    title: 'quick_access_menu_personal_settings_text',
    description: 'quick_access_menu_personal_settings_text2',
  },
  {
    id: 2,
    route: routes.PREFERRED_LANGUAGE,
    icon: 'SettingsLanguage',
    title: 'language_settings_text',
    description: 'language_settings_sub_text',
  },
  {
    id: 3,
    route: routes.NOTIFICATION_SETTING,
    icon: 'SettingsNotifications',
    title: 'notification_settings_text',
    description: 'notification_settings_sub_text',
  },
  {
    id: 4,
    route: routes.PAYMENT_SETTINGS,
    icon: 'SettingsPayment',
    title: 'quick_access_menu_payment_settings_text',
    description: 'quick_access_menu_payment_settings_text2',
  },
  {
    id: 5,
    route: routes.SIM_SWAP,
    icon: 'SettingsSIMSwap',
    title: 'sim_swap_settings_text',
    description: 'sim_swap_settings_sub_text',
    isEnabled: maySwapSim,
  },
  {
    id: 10,
    route: routes.ASSET_EXCHANGE,
    icon: 'SettingsAssetExchange',
    title: 'asset_exchange_page_title',
    description: 'quick_access_menu_paygo_settings_subtitle',
    isShown: line => line.mayExchange,
  },
  {
    id: 6,
    route: routes.PAYGO_SETTINGS,
    icon: 'SettingsPayGo',
    title: 'quick_access_menu_paygo_settings_text',
    description: 'quick_access_menu_paygo_settings_text2',
  },
  {
    id: 7,
    route: routes.PROMO_SETTINGS,
    icon: 'SettingsPromo',
    title: 'quick_access_menu_promo_code_text',
    description: 'quick_access_menu_promo_code_description',
  },
  {
    id: 8,
    route: routes.FRIENDS_FAMILY_SETTINGS,
    icon: 'SettingsFriendsFamily',
    title: 'quick_access_menu_friends_family_text',
    description: 'quick_access_menu_friends_family_text2',
    isShown: hasFriendsRow,
    isEnabled: line => line.isPlanValid,
  },
  {
    id: 9,
    route: routes.ABOUT_QELO,
    icon: 'SettingsAbout',
    title: 'quick_access_menu_about_settings_text',
    description: 'quick_access_menu_about_settings_text2',
  },
] satisfies Entry[];

export const menuRows = (line: Line) =>
  MENU.filter(row => row.isShown?.(line) ?? true).map(row => ({
    ...row,
    settingEnabled: row.isEnabled?.(line) ?? true,
  }));

export type MenuRow = ReturnType<typeof menuRows>[number];
