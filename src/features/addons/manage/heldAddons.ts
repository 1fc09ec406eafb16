import type { ProductCatalogue } from '@/features/catalogue/state/catalogue';
import type { ActiveAddon } from '@/features/line/state/activeAddons';
import { readAllowances } from '@/features/line/state/allowances';
import type { UsageData, UsageLine } from '@/features/line/state/usage';
import { dateIsAfterTodays } from '@/services/format/dates';
import { type AddonOffer, idOf } from '../state/offers';

const withUsed = (line: ActiveAddon): ActiveAddon => ({
  ...line,
  consumed: Number(line.total ?? 0) - Number(line.consumed ?? 0),
});

const renews = ({ endTime }: UsageLine) => !endTime;

/** The add-ons that run on the line. Unlike in the usage answer, `consumed` is what has been USED. */
export const usageDataMapper = (usage: UsageData | null, catalogue: ProductCatalogue | null) => {
  const { addonList, internationalAddonsList } = readAllowances(usage ?? {}, catalogue?.Results ?? []);
  return {
    addOns: addonList.map(addon => ({ ...withUsed(addon), autoRenew: renews(addon) })),
    intlAddonMappingArray: internationalAddonsList.map(group => {
      const [first] = group.data;
      const { expiryDate, parentCatalogItemId, parentResourceId, OfferType } = first;
      const ofFirst = {
        autoRenew: renews(first),
        expiryDate,
        parentCatalogItemId,
        parentResourceId,
        OfferType,
      };
      return { ...group, ...ofFirst, data: group.data.map(withUsed) };
    }),
  };
};

export type HeldAddons = ReturnType<typeof usageDataMapper>;

export const isAlreadyActive = (offer: AddonOffer, addOns: readonly ActiveAddon[]) =>
  addOns.some(
    addon =>
      String(addon.parentCatalogItemId) === idOf(offer) &&
      addon.status === 'active' &&
      (renews(addon) || dateIsAfterTodays(addon.endTime)),
  );
