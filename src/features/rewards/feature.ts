import { defineFeature } from '@/services/state/feature';
import { inviteFriendsReducer, inviteFriendsSaga, inviteFriendsStatisticsReducer } from './inviteFriends';

export const feature = defineFeature({
  slices: { inviteFriendsReducer, inviteFriendsStatisticsReducer },
  tasks: [inviteFriendsSaga],
});
