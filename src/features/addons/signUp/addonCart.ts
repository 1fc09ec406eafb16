import {
  actionGetCartDataResponse,
  type Cart,
  type CartItem,
  cartLine,
  cartOf,
  planSelectionSaveRequest,
  readCart,
} from '@/features/checkout/state/cart';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { INTL_ADDON, PRODUCT_TYPES, ROAM_ADDON, TAX } from '@/services/constants/products';
import { dispatchAction } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { type AddonOffer, idOf, totalPriceOf } from '../state/offers';

const isAddonLine = ({ productType }: CartItem) => productType === PRODUCT_TYPES.ADD_ON;
const addonLinesOf = (cart: Cart | null) => (cart?.items ?? []).filter(isAddonLine);

const lineOf = (offer: AddonOffer) => {
  const { OfferType, CatalogItemId, impactAmount } = offer;
  const productDetail = {
    addOnsTypes: OfferType === INTL_ADDON || OfferType === ROAM_ADDON ? OfferType : PRODUCT_TYPES.ADD_ON,
    planName: offer.addonName,
    price: impactAmount,
    cyclePeriod: offer.CyclePeriod,
    cyclePeriodInterval: offer.CyclePeriodInterval,
    endTime: offer.endTime,
    planName_en: offer.addonName_en,
  };
  return cartLine({
    productType: PRODUCT_TYPES.ADD_ON,
    productId: CatalogItemId,
    productDetail,
    price: impactAmount,
    tax: TAX,
  });
};

/** The ids of the cart's add-ons, one for each line. */
export const addonIdsIn = (cart: Cart) => addonLinesOf(cart).map(({ productId }) => String(productId));

/** An offer for each line of the cart that is one of them. */
export const offersIn = (cart: Cart, [offers = []]: AddonOffer[][]) =>
  addonIdsIn(cart).flatMap(id => offers.filter(offer => idOf(offer) === id));

/** What the cart costs with these add-ons in place of its own. */
export const totalWith = (cart: Cart | null, chosen: AddonOffer[]) =>
  addonLinesOf(cart).reduce(
    (total, line) => total - Number(line.finalPrice ?? 0),
    Number(cart?.totalPayable ?? 0),
  ) + totalPriceOf(chosen);

let lastSave: Promise<unknown> = Promise.resolve();
let newestCart: Cart;

/** One save at a time, so that none overtakes another. One that waits gives way to a newer one. */
const saveInTurn = (cart: Cart) => {
  newestCart = cart;
  const save = lastSave.then(async () => (cart === newestCart ? planSelectionSaveRequest(cart) : VOID));
  lastSave = save;
  return save;
};

/** Reads the cart once the saves of an earlier visit have ended. */
export const readSavedCart = (userId: string) => lastSave.then(() => readCart(userId));

/** Puts the chosen add-ons in place of those in the cart: in the store at once, and then on the server. */
export const saveAddons = (held: Cart, userId: string, chosen: AddonOffer[]) => {
  const items = [...(held.items ?? []).filter(item => !isAddonLine(item)), ...chosen.map(lineOf)];
  const totalPayable = items.reduce((sum, { priceMrp }) => sum + Number(priceMrp ?? 0), 0);
  trackEvent(strings('event_addons_selected'), { addOns: chosen.map(({ addonName }) => addonName) });
  dispatchAction(actionGetCartDataResponse({ ...held, items, userId, totalPayable }));
  return saveInTurn(cartOf(held, userId, items));
};
