import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';
import { readLine } from '@/features/line/state/reloadLine';
import { getAssetExchangeEligibility } from '@/features/lineServices/state/assetExchange';
import type { UserProfile } from '@/features/profile/state/profile';
import {
  getUserCodeStatus,
  requestReferralCode,
  setPromoCodeActive,
  setPromoCodeInactive,
} from '@/features/rewards/state/inviteFriends';
import { getLocaleInitials } from '@/i18n/locale';
import { registerUserId } from '@/services/analytics';
import { USER_TOKEN } from '@/services/constants/app';
import { readBirthday } from '@/services/format/dates';
import { setInboxUser } from '@/services/inbox';
import { logError } from '@/services/logger';
import { setIndentityInUXCam, setUserPropertyInUXCam } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useUnhurried } from './useUnhurried';

const tellAnalytics = ({ user, emailId, firstName, dob }: UserProfile) =>
  registerUserId(user, {
    email: emailId,
    firstName,
    language: getLocaleInitials(),
    userId: user,
    dateOfBirth: dob && readBirthday(dob).format('YYYYMMDD'),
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

const getReferralCodeInfo = async ({ externalID }: UserProfile) => {
  const isActive = await getUserCodeStatus();
  if (isActive === undefined) await requestReferralCode(externalID);
  if (isActive === false) await setPromoCodeInactive(false);
  if (isActive === true) await setPromoCodeActive(true);
};

/**
 * The profile. The stored one serves until the first reading has ended; when that fails there is none, since the screens
 * behind this one would have no number. Each reading, a failed one too, leads to that of the line.
 */
export const useProfile = () => {
  const { profile: held, error } = useSlice('profileReducer');
  const [profile, setProfile] = useState(held);
  if ((held || error) && held !== profile) setProfile(held);
  const unhurried = useUnhurried();

  const follow = (before?: UserProfile | null) => {
    if (!profile) return;
    readLine(profile.phoneNo);
    introduce(profile);
    unhurried(() => {
      getReferralCodeInfo(profile).catch(logError);
      if (profile.phoneNo && profile.phoneNo !== before?.phoneNo)
        getAssetExchangeEligibility(profile.phoneNo);
    });
  };
  useOnMount(() => follow());
  useOnChange(profile, (_, before) => follow(before));
  useOnChange(error, () => error && follow(profile));

  return profile;
};
