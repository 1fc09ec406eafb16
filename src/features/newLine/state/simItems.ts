import { type Cart, cartLine, planSelectionSaveRequest, readCart } from '@/features/checkout/state/cart';
import type { DeliveryMethod } from '@/features/delivery/state/records';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { type ChosenSim, fetchSim, SimCode, simProductOf } from './simCatalogue';

const codes = {
  HOME_DELIVERY: { SIM: SimCode.SIM, ESIM: SimCode.ESIM },
  STORE_PICKUP: { SIM: SimCode.SIM_IN_STORE, ESIM: SimCode.ESIM_IN_STORE },
};

/** The cart's line for a SIM; one that is already held counts as picked up. Nothing without its catalogue row. */
export const createSimCartItem = async (option: ChosenSim, method: DeliveryMethod) => {
  const product = () => simProductOf(getState().productSimReducer.simData, codes[method][option]);
  if (!product().catalogItemId) await fetchSim();
  const { catalogItemId, price } = product();
  if (!catalogItemId) return undefined;
  return cartLine({
    productType: 'SIM',
    productId: catalogItemId,
    productDetail: { eSIM: String(option === 'ESIM') },
    price,
  });
};

export const simOptionOf = (cart: Cart | undefined): ChosenSim | null => {
  const sim = cart?.items?.find(({ productType }) => productType === 'SIM');
  if (!sim) return null;
  return sim.productDetail?.eSIM === 'true' ? 'ESIM' : 'SIM';
};

/** The cart as the server has it now, if it tells. */
export const readOwnCart = async () => {
  const userId = await AppStorage.getUserId();
  const outcome = userId?.trim() ? await readCart(userId) : undefined;
  return outcome?.is === 'answer' ? outcome.answer : undefined;
};

/** Puts the SIM for this way of delivery in the place of the cart's, of the same kind unless one is chosen. Tells whether it saved. */
export const addSelectedSimOptionToCart = async (method: DeliveryMethod, chosen?: ChosenSim | null) => {
  const cart = await readOwnCart();
  const isEsimOffered = await AppStorage.getIsEsimEnabled();
  const option = (isEsimOffered && (chosen ?? simOptionOf(cart))) || 'SIM';
  const sim = cart && (await createSimCartItem(option, method));
  if (!sim) return false;
  const others = (cart.items ?? []).filter(({ productType }) => productType !== 'SIM');
  return (await planSelectionSaveRequest({ ...cart, items: [...others, sim] })).is === 'answer';
};
