import { createAction } from '@reduxjs/toolkit';
import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getLocaleInitials } from '@/i18n/locale';
import { ADD_ON_TYPES, DAILY_ADDON, INTL_ADDON } from '@/services/constants/products';
import { slice } from '@/services/state/slice';
import type { PlanUsage, UsageLine } from './usage';

/** An add-on that the subscriber holds: its usage line with the catalogue's words for it. */
export type ActiveAddon = UsageLine & { planName: string; planDescription: string; OfferType?: string };

/** The allowances of one add-on for abroad. */
export type ActiveAddonGroup = { planName: string; planDescription: string; data: ActiveAddon[] };

export const isValidAddon = (offerType = '') => [...ADD_ON_TYPES, INTL_ADDON].includes(offerType);

/** Whether an add-on has an amount to show. */
export const needAddonProgressInfo = ({ OfferType, quantityUnit }: Partial<ActiveAddon>) =>
  OfferType !== DAILY_ADDON && quantityUnit !== 'none';

/** The catalogue's words for an item in the app language, empty when there are none. */
export const getPlanNameAndDescription = (metadata: ProductCatalogueItem['MetadataList']) => {
  const find = (end: string) =>
    metadata?.findLast(({ Name = '' }) => Name.startsWith(getLocaleInitials()) && Name.endsWith(end))
      ?.Value ?? '';
  return { planName: find('Name'), planDescription: find('Description') };
};

type Held = { allAddons: ActiveAddon[]; byop: PlanUsage };

export const setAddons = createAction<Held>('ACTION_SET_ADD_ON_REQUEST');

const initial: { addonsData: ActiveAddon[]; byop: PlanUsage } = { addonsData: [], byop: {} };

/** What renews by itself or could: for the auto-renewal settings. */
export const setAddonsReducer = slice(initial, on => {
  on(setAddons, ({ allAddons, byop }) => ({ addonsData: allAddons, byop }));
});
