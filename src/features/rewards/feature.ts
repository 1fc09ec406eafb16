import { defineFeature } from '@/services/state/feature';
import { gamificationReducer } from './game';
import { inviteFriendsReducer, inviteFriendsSaga, inviteFriendsStatisticsReducer } from './inviteFriends';

export const feature = defineFeature({
  slices: { inviteFriendsReducer, inviteFriendsStatisticsReducer, gamificationReducer },
  tasks: [inviteFriendsSaga],
});
