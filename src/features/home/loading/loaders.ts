import { actionCreditCardGetRequest } from '@/features/payments/state/cards';
import type { UserProfile } from '@/features/profile/state/profile';
import { getUserRewardStatus } from '@/features/profile/state/profileApi';
import { dispatchAction, getState } from '@/services/state/handle';
import { getSubscriptionRequest } from '../state/subscription';
import { getUsageDetails } from '../state/usage';

const fetchRewardAndCards = async ({ phoneNo, externalID }: UserProfile) => {
  if ((await getUserRewardStatus(phoneNo)).is === 'void') return;
  const { cardGetResponse } = getState().creditCardSessionReducer;
  if (!cardGetResponse && externalID) dispatchAction(actionCreditCardGetRequest(externalID));
};

/** Reads the usage, and then rewards and cards, for which nobody waits. */
export const fetchDataUsage = async (profile: UserProfile) => {
  const usage = await getUsageDetails(profile.phoneNo);
  if (usage.is !== 'void') fetchRewardAndCards(profile);
};

/** Reads the line's record once, and a locked line's each time: it may have been topped up. */
export const askForSubscription = ({ phoneNo }: UserProfile) => {
  const { subscriptionData, subscriptionDisabled, disableApp } = getState().subscriptionReducer;
  if (!subscriptionData || subscriptionDisabled || disableApp) {
    dispatchAction(getSubscriptionRequest({ msisdn: phoneNo }));
  }
};
