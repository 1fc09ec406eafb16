import { ProductType } from '@/features/newLine/state/enumerations';
import { getBonusIndex, type RechargeBonusTable } from '@/features/topUp/state/rechargeBonus';
import { TAX } from '@/services/constants/products';
import type { AdditionalCreditChoice } from '../state/additionalCredit';
import { type Cart, cartLine } from '../state/cart';
import { withCode } from '../state/promotionCart';

export const NO_CREDIT: AdditionalCreditChoice = {
  isTextInput: false,
  textInputValue: '',
  suggestedPlanIndex: -1,
};

export const typedCredit = (digits: string): AdditionalCreditChoice =>
  digits ? { ...NO_CREDIT, isTextInput: true, textInputValue: digits, price: Number(digits) } : NO_CREDIT;

const creditLine = (
  { isTextInput, suggestedPlanIndex, price = 0 }: AdditionalCreditChoice,
  bands: RechargeBonusTable,
) => {
  // An amount above all bands has the index -1, and so takes the last.
  const band = bands.at(isTextInput ? getBonusIndex(bands, price) : suggestedPlanIndex);
  return cartLine({
    productType: ProductType.TOP_UP,
    productId: 0,
    productDetail: { planName: `Top-up ${band?.label ?? price}` },
    price,
    finalPrice: 0,
    discount: band?.voucher ?? 0,
    tax: TAX,
  });
};

/** The cart with this credit in place of an earlier one. As after any change, its promo code is dropped. */
export const cartWithCredit = (
  cart: Cart,
  choice: AdditionalCreditChoice,
  bands: RechargeBonusTable,
): Cart => {
  const others = (cart.items ?? []).filter(({ productType }) => productType !== ProductType.TOP_UP);
  return {
    ...withCode(cart, 'promo', ''),
    items: choice.price ? [...others, creditLine(choice, bands)] : others,
  };
};
