import { type NavigationProp, type ParamListBase, useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { ProductCatalogueItem } from '@/features/plans/catalogue';
import {
  maximumAllowedAddFriendsModalOpenCount,
  maximumAllowedPromoModalOpenCount,
  POPUPS,
} from '@/services/constants/app';
import {
  FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID,
  FRIENDS_AND_FAMILY_INITIAL_CHANGETOKENS,
} from '@/services/constants/products';
import * as routes from '@/services/routes';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import type { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import { clearCugData, setAddFriendsModalCount, setPromoModalCount, useCugApi } from '../friendsAndFamily';

type Home = Pick<ReturnType<typeof usePopupHandler>, 'openPopup' | 'closePopup' | 'popupClosed'> & {
  navigation: NavigationProp<ParamListBase>;
  productCatalogList: readonly ProductCatalogueItem[];
  gotoManageAddons: () => void;
  isUserPlanValid: boolean;
  /** Not known yet: both sheets wait. */
  disableControls?: boolean;
};

const isOnOffer = (catalogue: readonly ProductCatalogueItem[]) =>
  catalogue.some(
    ({ ExternalId, MetadataList }) =>
      ExternalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID &&
      MetadataList?.some(({ Name, Value }) => Name === 'OfferDisplay' && Value === 'Yes'),
  );

/** Offers the friends-and-family add-on on the home screen, and to whoever has just got it, the choice of friends. */
export const useFriendsAndFamilyHomeScreen = (home: Home) => {
  const { navigation, openPopup, closePopup, popupClosed, productCatalogList, gotoManageAddons } = home;
  const { isUserPlanValid, disableControls = true } = home;
  const isFocused = useIsFocused();
  const isHomeLoaded = useSelector(
    (state: AppState) => state.isHomeDataCompletelyLoadedReducer.homeDataLoaded,
  );
  const { status, memberList, isAllFetching, addFriendsPopupClosedCount, promoModalClosedCount } =
    useSelector((state: AppState) => state.cugReducer);
  const { getAllCUGDataRequest } = useCugApi();
  const marks = useRef({
    isPromoDecided: false,
    isAddFriendsDecided: false,
    wasAddFriendsClosed: false,
    isAddingFriends: false,
    isActivating: false,
    isReadingHowTo: false,
  }).current;

  // Each visit decides by data of its own.
  useEffect(() => {
    if (!isFocused) {
      dispatchAction(clearCugData());
    } else if (addFriendsPopupClosedCount < maximumAllowedAddFriendsModalOpenCount) {
      marks.isAddFriendsDecided = false;
      getAllCUGDataRequest();
    }
  }, [isFocused, addFriendsPopupClosedCount]);

  const isReady = isHomeLoaded && status && !isAllFetching && !disableControls;

  useEffect(() => {
    const isAllowed = promoModalClosedCount < maximumAllowedPromoModalOpenCount;
    if (!isReady || marks.isPromoDecided || !isAllowed || !isUserPlanValid || !productCatalogList.length) {
      return;
    }
    marks.isPromoDecided = true;
    if (!status.active && isOnOffer(productCatalogList)) openPopup(POPUPS.FFPromo);
  }, [isReady, status, promoModalClosedCount, isUserPlanValid, productCatalogList]);

  useEffect(() => {
    const isAllowed = addFriendsPopupClosedCount < maximumAllowedAddFriendsModalOpenCount;
    if (!isReady || marks.isAddFriendsDecided || marks.wasAddFriendsClosed || !isAllowed) return;
    marks.isAddFriendsDecided = true;
    const isNew = status.availableTokens === FRIENDS_AND_FAMILY_INITIAL_CHANGETOKENS && !memberList.length;
    if (status.active && isNew) openPopup(POPUPS.FFAddFriends);
  }, [isReady, status, memberList, addFriendsPopupClosedCount]);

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
          marks.isAddingFriends ? maximumAllowedAddFriendsModalOpenCount : addFriendsPopupClosedCount + 1,
        ),
      );
      marks.isAddingFriends = false;
    },
    onActivateNowPress: () => {
      marks.isActivating = true;
      closePopup(POPUPS.FFPromo, { emptyQueue: true });
    },
    /** The promotion comes back after it. */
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
        setPromoModalCount(isActivating ? maximumAllowedPromoModalOpenCount : promoModalClosedCount + 1),
      );
      if (isActivating) gotoManageAddons();
    },
  };
};
