import { useRef, useState } from 'react';
import { clearSavedAddon } from '@/features/line/state/reloadLine';
import { isUserPlanValidBasedOnUsageData, selectLastUsage } from '@/features/line/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { type Popup, POPUPS } from '@/services/constants/app';
import type { PickedPhone } from '@/services/device/addressBook/types';
import { chooseContact } from '@/services/device/contacts';
import { checkContactPermissionAndAsk } from '@/services/device/permissions';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { HOME_TAB_ROUTE, MANAGE_ADDON } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { useNewest } from '@/ui/hooks/timing';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import {
  confirmCUGMembersRequest,
  type CugMember,
  inviteMemberRequest,
  isFriendTazuMemberHttpCall,
  setShowCUGWelcomeModalInTheFuture,
} from '../state/friendsAndFamily';
import { findMember, hasChanges, readPick, withFriend } from './members';
import { useGroup } from './useGroup';

const invite = async (msisdn: string) => {
  const outcome = await inviteMemberRequest(msisdn);
  if (outcome.is !== 'void') trackEvent(strings('event_friends_family_inapp_friend_invited'));
  return outcome;
};

const openAddonManagement = (navigation: Navigation) => {
  dispatchAction(clearSavedAddon());
  const isCurrentPlanValid = isUserPlanValidBasedOnUsageData(selectLastUsage(getState()));
  navigation.goBack();
  navigation.navigate(HOME_TAB_ROUTE, {
    screen: MANAGE_ADDON,
    initial: false,
    params: { isCurrentPlanValid },
  });
};

/** The screen's sheets, one at a time. An answer may have a step that follows once its sheet has gone. */
function usePopups() {
  const { bindRef, openPopup, closePopup, popupClosed } = usePopupHandler();
  const following = useRef<() => void>(undefined);
  return {
    open: openPopup,
    close: (popup: Popup, then?: () => void) => {
      following.current = then;
      closePopup(popup, { emptyQueue: !!then });
    },
    bind: (popup: Popup) => ({
      ref: (sheet: Parameters<typeof bindRef>[0]) => bindRef(sheet, popup),
      onClose: () => {
        const step = following.current;
        following.current = undefined;
        popupClosed();
        step?.();
      },
    }),
  };
}

/** The subscriber edits the group on the device. The server hears of it only when he confirms. */
export function useFriendsAndFamily() {
  const navigation = useAppNavigation();
  const popups = usePopups();
  const { group, change, dropChanges, reload, isLoading } = useGroup();
  const newest = useNewest(group);
  const [friendToAdd, setFriendToAdd] = useState<CugMember>();
  const [friendToRemove, setFriendToRemove] = useState<CugMember>();

  const invitation = useRequest(invite, { onError: () => popups.open(POPUPS.GenericWarning) });
  const confirmation = useRequest(confirmCUGMembersRequest, {
    onAnswer: ({ status }) => {
      if (status.availableTokens > 0) return popups.open(POPUPS.FFTokenLeft);
      popups.open(POPUPS.FFNoTokenLeft);
      trackEvent(strings('event_friends_family_inapp_no_token_left'));
    },
    onError: dropChanges,
  });

  const takePick = async (picked: PickedPhone) => {
    const friend = readPick(picked, getOwnNumber());
    if (!friend || findMember(newest.current.local, friend)) return;
    const add = () => change(latest => withFriend(latest, friend));
    if (findMember(newest.current.confirmed, friend)) return add();

    // The screen stays usable meanwhile, so several of these may be under way.
    const outcome = await isFriendTazuMemberHttpCall(friend.msisdn);
    if (outcome.is === 'error') popups.open(POPUPS.GenericWarning);
    if (outcome.is !== 'answer') return;
    if (outcome.answer.tazuMember) {
      add();
      dispatchAction(setShowCUGWelcomeModalInTheFuture(false));
    } else {
      setFriendToAdd(friend);
      popups.open(POPUPS.FFInviteFriend);
    }
  };

  const onScreenLeaveAttempt = () =>
    hasChanges(group) ? popups.open(POPUPS.FFBackConfirm) : navigation.goBack();
  useBackKey(onScreenLeaveAttempt);

  return {
    popups,
    group,
    friendToAdd,
    friendToRemove,
    showLoader: isLoading,
    /** Whoever left meanwhile would not hear of a failure. */
    isSending: confirmation.isBusy || invitation.isBusy,
    onRefresh: reload,
    onScreenLeaveAttempt,
    handleAddFriends: async () => (await checkContactPermissionAndAsk()) && chooseContact(takePick),
    handleRemoveFriend: (member: CugMember) => {
      setFriendToRemove(member);
      popups.open(POPUPS.FFRemove);
    },
    removeFriend: () => {
      change(({ local }) => local.filter(({ msisdn }) => msisdn !== friendToRemove?.msisdn));
      popups.close(POPUPS.FFRemove);
    },
    confirmFriendSelection: () => {
      popups.close(POPUPS.FFConfirm);
      confirmation.send(group.local.map(({ msisdn }) => msisdn));
    },
    handleInviteFriend: () =>
      popups.close(POPUPS.FFInviteFriend, () => friendToAdd && invitation.send(friendToAdd.msisdn)),
    onLeave: () => popups.close(POPUPS.FFBackConfirm, () => navigation.goBack()),
    onActivateNowPress: () => popups.close(POPUPS.FFPromo, () => openAddonManagement(navigation)),
  };
}

export type FriendsScreen = ReturnType<typeof useFriendsAndFamily>;
