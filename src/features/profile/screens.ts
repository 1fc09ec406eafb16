import type { Screens } from '@/services/state/feature';
import { About } from './about/About';
import { Aboutnew } from './about/Aboutnew';
import { QELOContract } from './about/QELOContract';
import { AddressSettings } from './address/AddressSettings';
import { AddressSettingsMap } from './address/AddressSettingsMap';
import { EmailSettings } from './email/EmailSettings';
import { Notification } from './inbox/Notification';
import { NotificationDetail } from './inbox/NotificationDetail';
import { QuickAccessMenu } from './menu/QuickAccessMenu';
import { AppSettings, LineSettings } from './menu/smallMenus';
import { Avatar } from './personal/Avatar';
import { PersonalSettings } from './personal/PersonalSettings';
import { PreferredLanguage } from './personal/PreferredLanguage';
import { AutoRenewalSettings } from './switches/AutoRenewalSettings';
import { NotificationSettings } from './switches/NotificationSettings';
import { PaygoSettings } from './switches/PaygoSettings';

export const screens = {
  QUICK_ACCESS_MENU: () => QuickAccessMenu,
  APP_SETTINGS: () => AppSettings,
  LINE_SETTING: () => LineSettings,
  ABOUT_QELO: () => About,
  ABOUT_NEW: () => Aboutnew,
  QELO_CONTRACT: () => QELOContract,
  PERSONAL_SETTINGS: () => PersonalSettings,
  AVATAR: () => Avatar,
  PREFERRED_LANGUAGE: () => PreferredLanguage,
  EMAIL_SETTINGS: () => EmailSettings,
  ADDRESS_SETTINGS: () => AddressSettings,
  ADDRESS_SETTINGS_MAP: () => AddressSettingsMap,
  NOTIFICATION_SETTING: () => NotificationSettings,
  PAYGO_SETTINGS: () => PaygoSettings,
  AUTO_RENEWAL_SETTINGS: () => AutoRenewalSettings,
  NOTIFICATION: () => Notification,
  NOTIFICATION_DETAIL: () => NotificationDetail,
} satisfies Screens;
