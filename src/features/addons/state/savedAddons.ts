import { createAction } from '@reduxjs/toolkit';
import { clearSavedAddon } from '@/features/line/state/reloadLine';
import { ROAM_ADDON } from '@/services/constants/products';
import { uuidv4 } from '@/services/device/uuid';
import { slice } from '@/services/state/slice';
import type { AddonOffer } from './offers';

/** A pick of an add-on for abroad. The same one may be picked twice: `uniqueId` tells them apart. */
export type SavedAddon = AddonOffer & { isChecked: boolean; uniqueId: string };

export const pickOf = (offer: AddonOffer): SavedAddon => ({ ...offer, isChecked: true, uniqueId: uuidv4() });

export const saveIntl = createAction<SavedAddon>('ACTION_SAVE_INTL_ADDON');
export const saveRoam = createAction<SavedAddon>('ACTION_SAVE_ROAM_ADDON');
export const deleteIntl = createAction<SavedAddon>('ACTION_DELETE_INT_ADDON');
export const deleteRoam = createAction<SavedAddon>('ACTION_DELETE_ROAM_ADDON');
export const saveIntlRoamAddon = createAction<{ intAdd: SavedAddon[]; roamAdd: SavedAddon[] }>(
  'ACTION_SAVE_INTL_ROAM_ADDON',
);

export const deletePick = (pick: SavedAddon) =>
  (pick.OfferType === ROAM_ADDON ? deleteRoam : deleteIntl)(pick);

const initial: { roamSavedAddon: SavedAddon[]; intlSavedAddon: SavedAddon[] } = {
  roamSavedAddon: [],
  intlSavedAddon: [],
};

const without = (picks: SavedAddon[], { uniqueId }: SavedAddon) =>
  picks.filter(pick => pick.uniqueId !== uniqueId);

/** The roaming and international add-ons that were picked. */
export const intlRoamReducer = slice(initial, on => {
  on(saveIntl, (pick, { intlSavedAddon }) => ({ intlSavedAddon: [...intlSavedAddon, pick] }));
  on(saveRoam, (pick, { roamSavedAddon }) => ({ roamSavedAddon: [...roamSavedAddon, pick] }));
  on(deleteIntl, (pick, { intlSavedAddon }) => ({ intlSavedAddon: without(intlSavedAddon, pick) }));
  on(deleteRoam, (pick, { roamSavedAddon }) => ({ roamSavedAddon: without(roamSavedAddon, pick) }));
  on(saveIntlRoamAddon, ({ intAdd, roamAdd }) => ({ intlSavedAddon: intAdd, roamSavedAddon: roamAdd }));
  on(clearSavedAddon, initial);
});
