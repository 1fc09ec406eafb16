import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import {
  maximumAllowedAddFriendsModalOpenCount,
  maximumAllowedPromoModalOpenCount,
  POPUPS,
} from '@/services/constants/app';
import { FRIENDS_AND_FAMILY_INITIAL_CHANGETOKENS } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import * as routes from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnChange, useOnFocus } from '@/ui/hooks/timing';
import type { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import {
  isOnOffer,
  clearCugData,
  getAllCUGDataRequest,
  setAddFriendsModalCount,
  setPromoModalCount,
} from '../state/friendsAndFamily';

type Home = Pick<ReturnType<typeof usePopupHandler>, 'openPopup' | 'closePopup' | 'popupClosed'> & {
  productCatalogList: readonly ProductCatalogueItem[];
  gotoManageAddons: () => void;
  isUserPlanValid: boolean;
  /** Not known yet: both sheets wait. */
  disableControls?: boolean;
};

const held = () => getState().cugReducer;
const mayAskForFriends = () => held().addFriendsPopupClosedCount < maximumAllowedAddFriendsModalOpenCount;
const mayPromote = () => held().promoModalClosedCount < maximumAllowedPromoModalOpenCount;

/** Offers the friends-and-family add-on on the home screen, and to whoever has just got it, the choice of friends. */
export const useFriendsAndFamilyHomeScreen = (home: Home) => {
  const { openPopup, closePopup, popupClosed, productCatalogList, gotoManageAddons } = home;
  const { isUserPlanValid, disableControls = true } = home;
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const isHomeLoaded = useAppSelector(state => state.isHomeDataCompletelyLoadedReducer.homeDataLoaded);
  // With the whole slice the home screen would be drawn anew at each step of its loading.
  const group = useAppSelector(({ cugReducer: { isAllFetching, status } }) =>
    isFocused && isHomeLoaded && !isAllFetching && !disableControls ? status : null,
  );
  const marks = useRef({
    isPromoDecided: false,
    wasAddFriendsClosed: false,
    isAddingFriends: false,
    isActivating: false,
    isReadingHowTo: false,
  }).current;

  // Each visit decides by data of its own.
  useOnFocus(() => mayAskForFriends() && getAllCUGDataRequest());
  // Only at the moment of leaving: later the data is another screen's.
  useOnChange(isFocused, () => !isFocused && dispatchAction(clearCugData()));

  useOnChange(isUserPlanValid && productCatalogList.length > 0 && group, known => {
    if (!known || marks.isPromoDecided || !mayPromote()) return;
    marks.isPromoDecided = true;
    if (!known.active && isOnOffer(productCatalogList)) openPopup(POPUPS.FFPromo);
  });

  useOnChange(group, () => {
    const isNew =
      group?.availableTokens === FRIENDS_AND_FAMILY_INITIAL_CHANGETOKENS && !held().memberList.length;
    if (group?.active && isNew && mayAskForFriends() && !marks.wasAddFriendsClosed)
      openPopup(POPUPS.FFAddFriends);
  });

  return {
    onAddYourFriendPress: () => {
      marks.isAddingFriends = true;
      closePopup(POPUPS.FFAddFriends, { emptyQueue: true });
      navigation.navigate(routes.SETTINGS_TAB_ROUTE, {
        screen: routes.FRIENDS_FAMILY_SETTINGS,
        initial: false,
      });
    },
    onAddFriendsPopupClosed: () => {
      popupClosed();
      marks.wasAddFriendsClosed = true;
      dispatchAction(
        setAddFriendsModalCount(
          marks.isAddingFriends
            ? maximumAllowedAddFriendsModalOpenCount
            : held().addFriendsPopupClosedCount + 1,
        ),
      );
      marks.isAddingFriends = false;
    },
    onActivateNowPress: () => {
      marks.isActivating = true;
      closePopup(POPUPS.FFPromo, { emptyQueue: true });
    },
    /** Explains the add-on, after which the promotion comes back. */
    onLearnMorePress: () => {
      marks.isReadingHowTo = true;
      openPopup(POPUPS.FFHowTo, { forceOpen: true });
    },
    onPromoModalClosed: () => {
      popupClosed();
      if (marks.isReadingHowTo) {
        marks.isReadingHowTo = false;
        return;
      }
      const { isActivating } = marks;
      marks.isActivating = false;
      dispatchAction(
        setPromoModalCount(
          isActivating ? maximumAllowedPromoModalOpenCount : held().promoModalClosedCount + 1,
        ),
      );
      if (isActivating) gotoManageAddons();
    },
  };
};
