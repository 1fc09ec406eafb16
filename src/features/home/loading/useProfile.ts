import AsyncStorage from '@react-native-async-storage/async-storage';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { AppState as AppLife } from 'react-native';
import { useSelector } from 'react-redux';
import { useAssetExchangeApi } from '@/features/lineServices/assetExchange';
import { actionClearSimSwapLable } from '@/features/lineServices/simSwap';
import { getKYCDetailRequest } from '@/features/portIn/kyc';
import type { UserProfile } from '@/features/profile/profile';
import { useProfileApi } from '@/features/profile/profileApi';
import { getUserCodeStatus, useInviteFriends } from '@/features/rewards/inviteFriends';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { registerUserId, trackEvent } from '@/services/analytics';
import { USER_TOKEN } from '@/services/constants/app';
import { useIsConnected } from '@/services/device/network';
import { dateLibrary } from '@/services/format/dates';
import { refreshInbox, setInboxUser } from '@/services/inbox';
import { logError } from '@/services/logger';
import { setIndentityInUXCam, setUserPropertyInUXCam } from '@/services/sessionRecording';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { getSubscriptionRequest } from '../subscription';
import { refreshContacts } from './useHomeStart';
import { useLoaders } from './loaders';

/** Milliseconds after the creation in which the first load needs no help from the network's return. */
const FIRST_LOAD = 2000;

const tellAnalytics = ({ user, emailId, firstName, dob }: UserProfile) =>
  registerUserId(user, {
    email: emailId,
    firstName,
    language: getLocaleInitials(),
    userId: user,
    dateOfBirth: dob && dateLibrary(dob, 'DD/MM/YYYY').format('YYYYMMDD'),
  });

const tellRecording = async ({ user, firstName, name2, name3, lastName }: UserProfile) => {
  await setIndentityInUXCam([firstName, name2, name3, lastName].filter(Boolean).join(' ').trim());
  await setUserPropertyInUXCam({ userId: user });
};

/** Each outside service is told by itself: none of them can hold up another, or the load. */
const introduce = (profile: UserProfile) => {
  AsyncStorage.setItem(USER_TOKEN, profile.user ?? '').catch(logError);
  tellAnalytics(profile).catch(logError);
  tellRecording(profile).catch(logError);
  setInboxUser(profile.user);
};

/** A locked line is asked for again each time: it may have been topped up. */
const askForSubscription = ({ phoneNo }: UserProfile) => {
  const { subscriptionData, subscriptionDisabled, disableApp } = getState().subscriptionReducer;
  if (!subscriptionData || subscriptionDisabled || disableApp) {
    dispatchAction(getSubscriptionRequest({ msisdn: phoneNo }));
  }
};

const useReferralCode = () => {
  const { requestReferralCode, setPromoCodeActive, setPromoCodeInactive } = useInviteFriends();
  return async ({ externalID }: UserProfile) => {
    const isActive = await getUserCodeStatus();
    if (isActive === undefined) await requestReferralCode(externalID);
    if (isActive === false) await setPromoCodeInactive(false);
    if (isActive === true) await setPromoCodeActive(true);
  };
};

/** The profile as it was last read. Each reading brings the line's usage and state up to date. */
export const useProfile = () => {
  const { profile, error } = useSelector((state: AppState) => state.profileReducer);
  const disableApp = useSelector((state: AppState) => state.subscriptionReducer.disableApp);
  const [known, setKnown] = useState<UserProfile | null>(null);
  const { fetchDataUsage } = useLoaders();
  const { getProfileData } = useProfileApi();
  const { getAssetExchangeEligibility } = useAssetExchangeApi();
  const prepareReferralCode = useReferralCode();

  useEffect(() => {
    if (!profile) return;
    setKnown(profile);
    askForSubscription(profile);
    fetchDataUsage(profile);
    introduce(profile);
    prepareReferralCode(profile).catch(logError);
  }, [profile, error]);

  useEffect(() => {
    if (known?.phoneNo) getAssetExchangeEligibility(known.phoneNo);
  }, [known?.phoneNo]);

  // The lock of the controls came with the closed line: the profile knows whether another reason is left.
  const wasAppDisabled = useRef(disableApp);
  useEffect(() => {
    const isSignedIn = Boolean(getState().authReducer.loginData);
    if (wasAppDisabled.current && !disableApp && isSignedIn) getProfileData();
    wasAppDisabled.current = disableApp;
  }, [disableApp]);

  return known;
};

const isAnythingMissing = () => {
  const { profileReducer, productCatalogReducer, usageReducer } = getState();
  return !profileReducer.profile || !productCatalogReducer.catalogItemsData || !usageReducer.usageData;
};

/** Reads the profile again, and with it everything else: when the user, the network or a changed SIM card comes back. */
export const useRefresh = () => {
  const isFocused = useIsFocused();
  const isOnline = useIsConnected();
  const hasSimSwapNews = useSelector((state: AppState) => state.simSwapEnableLableReducer.enableSimSwapLable);
  const userAvatarImage = useSelector((state: AppState) => state.profileReducer.userAvatarImage);
  const { getProfileData } = useProfileApi();
  const wasAvatarOpened = useRef(false);
  const [createdAt] = useState(Date.now);

  useEffect(() => {
    const subscription = AppLife.addEventListener('change', next => {
      if (next === 'active') getProfileData();
    });
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    const isLate = Date.now() - createdAt >= FIRST_LOAD;
    if (isOnline && isLate && isAnythingMissing()) getProfileData();
  }, [isOnline]);

  const readAfterSimSwap = async () => {
    await getProfileData();
    const { profile } = getState().profileReducer;
    if (!profile?.user) return;
    dispatchAction(actionClearSimSwapLable());
    dispatchAction(getKYCDetailRequest({ userId: profile.user }));
  };
  useEffect(() => {
    if (hasSimSwapNews) readAfterSimSwap();
  }, [isFocused]);

  const refreshHome = async () => {
    wasAvatarOpened.current = false;
    await getProfileData();
    refreshContacts();
    const { profile } = getState().profileReducer;
    if (profile?.user) {
      dispatchAction(getKYCDetailRequest({ userId: profile.user }));
      askForSubscription(profile);
    }
    await refreshInbox();
  };

  const lastAvatar = useRef(userAvatarImage);
  useEffect(() => {
    const isNew = userAvatarImage !== lastAvatar.current;
    lastAvatar.current = userAvatarImage;
    if (!userAvatarImage || !isNew) return;
    if (wasAvatarOpened.current) trackEvent(strings('event_avatar_change'));
    refreshHome();
  }, [userAvatarImage]);

  const rememberAvatarOpened = () => {
    wasAvatarOpened.current = true;
  };
  return { refreshHome, rememberAvatarOpened };
};
