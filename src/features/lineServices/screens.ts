import type { Screens } from '@/services/state/feature';
import { AssetExchange } from './exchange/AssetExchange';
import { FriendsFamilySettings } from './friends/FriendsFamilySettings';
import { PendingSimSwapDeliveryScreen } from './swap/PendingSimSwapDeliveryScreen';
import { SimSwap } from './swap/SimSwap';

export const screens = {
  ASSET_EXCHANGE: () => AssetExchange,
  FRIENDS_FAMILY_SETTINGS: () => FriendsFamilySettings,
  SIM_SWAP: () => SimSwap,
  PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN: () => PendingSimSwapDeliveryScreen,
} satisfies Screens;
