import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const setShowCUGWelcomeModalInTheFuture = createAction<boolean>('ACTION_CUG_SET_SHOW_WELCOME_MODAL');
export const setAddFriendsModalCount = createAction<number>('ACTION_CUG_SET_ADD_FRIENDS_MODAL_COUNT');
export const setPromoModalCount = createAction<number>('ACTION_CUG_SET_PROMO_MODAL_COUNT');
export const clearCugStore = createAction('ACTION_CUG_CLEAR_STORE');

const initial = { firstTimeOpened: true, addFriendsPopupClosedCount: 0, promoModalClosedCount: 0 };

/** The friends-and-family group: these three fields are stored on the device. */
export const cugReducer = slice(initial, on => {
  on(setShowCUGWelcomeModalInTheFuture, firstTimeOpened => ({ firstTimeOpened }));
  on(setAddFriendsModalCount, addFriendsPopupClosedCount => ({ addFriendsPopupClosedCount }));
  on(setPromoModalCount, promoModalClosedCount => ({ promoModalClosedCount }));
  on(clearCugStore, initial);
});
