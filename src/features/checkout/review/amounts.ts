import { DeliveryType } from '@/features/newLine/state/enumerations';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { inExactDinars } from '@/services/format/prices';
import { inReadingDirection } from '@/services/format/texts';
import { simProductValue } from '../order/cartLines';
import type { Cart, CartItem } from '../state/cart';

export const amountDue = ({ finalPayable }: Cart) =>
  finalPayable == null ? undefined : Number(Math.max(0, finalPayable).toFixed(2));

/** An eSIM that no courier brings is paid in the store. */
export const simTexts = (
  simItem: CartItem | undefined,
  journeyType: string,
  deliveryType?: string | null,
) => {
  const kind = simProductValue(simItem);
  const esim = strings('checkout_summary_esim_esim_text');
  if (kind === 'SIM')
    return {
      price: strings('checkout_summary_sim_free_text'),
      type: strings('checkout_summary_sim_physical_sim_text'),
    };
  if (kind && (holdsStoreSim(journeyType) || deliveryType === DeliveryType.STORE_PICKUP))
    return {
      price: '',
      type: inReadingDirection(`${esim} ${formate(strings('checkout_summary_esimstore_text'), 'IQD')}`),
    };
  if (kind && deliveryType === DeliveryType.HOME_DELIVERY)
    return { price: inExactDinars(simItem?.priceMrp), type: esim };
  return { price: '', type: '' };
};
