import { defineFeature } from '@/services/state/feature';
import { promotionReducer, redeemCouponWatcher } from './coupon';
import { gamificationReducer } from './game';
import { inviteFriendsReducer, inviteFriendsSaga, inviteFriendsStatisticsReducer } from './inviteFriends';
import { checkUniqueCodeReducer, inviteFriendSubmitCodeReducer } from './ownCode';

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
