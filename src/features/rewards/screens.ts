import type { Screens } from '@/services/state/feature';
import { InviteFriends } from './invite/InviteFriends';
import { PromoSettings } from './promo/PromoSettings';

export const screens = {
  INVITE_FRIENDS_MAIN_SCREEN: () => InviteFriends,
  PROMO_SETTINGS: () => PromoSettings,
} satisfies Screens;
