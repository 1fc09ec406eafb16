import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useState } from 'react';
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
import { useAppSelector } from '@/services/state/appState';
import { useOnChange } from '@/ui/hooks/timing';
import { askForSubscription } from './loaders';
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
 * The profile, anew after each reading, a failed one too. The stored one serves until the first reading has ended;
 * when that fails there is none, since the screens behind this one would have no number.
 */
export const useProfile = () => {
  const held = useAppSelector(state => state.profileReducer.profile);
  const error = useAppSelector(state => state.profileReducer.error);
  const [profile, setProfile] = useState<UserProfile | null>(null);
  const unhurried = useUnhurried();

  useEffect(() => {
    if (held) setProfile({ ...held });
    else if (error) setProfile(null);
  }, [held, error]);

  useOnChange(profile, (_, before) => {
    if (!profile) return;
    askForSubscription(profile);
    introduce(profile);
    unhurried(() => {
      getReferralCodeInfo(profile).catch(logError);
      if (profile.phoneNo && profile.phoneNo !== before?.phoneNo)
        getAssetExchangeEligibility(profile.phoneNo);
    });
  });

  return { profile, isProfileMissing: Boolean(error && !held) };
};
