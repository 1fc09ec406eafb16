import { defineFeature } from '@/services/state/feature';
import { promotionReducer, redeemCouponWatcher } from './state/coupon';
import { gamificationReducer } from './state/game';
import {
  inviteFriendsReducer,
  inviteFriendsSaga,
  inviteFriendsStatisticsReducer,
} from './state/inviteFriends';
import { checkUniqueCodeReducer, inviteFriendSubmitCodeReducer } from './state/ownCode';

export const feature = defineFeature({
  slices: {
    inviteFriendsReducer,
    inviteFriendsStatisticsReducer,
    inviteFriendSubmitCodeReducer,
    checkUniqueCodeReducer,
    promotionReducer,
    gamificationReducer,
  },
  tasks: [inviteFriendsSaga, redeemCouponWatcher],
});
