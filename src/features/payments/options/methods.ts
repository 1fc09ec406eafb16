import { holdsStoreSim, type JourneyType } from '@/features/newLine/state/journey';
import type { TextKey } from '@/i18n/texts/types';
import type { PaymentMethod } from '@/services/constants/products';
import { type UxCamEvent, UxCamEvents } from '@/services/sessionRecording';
import { images } from '@/theme/images';
import type { PaymentOptionsParams } from '../routeParams';
import {
  onCODSelected,
  onNextPress,
  onWalletPressed,
  type OrderMethod,
  type Start,
  trackCardPayment,
  trackWalletPayment,
} from './methodStarts';

type Offer = Pick<PaymentOptionsParams, 'msisdnCategory' | 'deliveryType'> & {
  journeyType: JourneyType | '';
  isVoucherUsed: boolean;
};

type Row = {
  picture: typeof images.svgImages.wallet;
  text: TextKey;
  testID: string;
  isOffered: (offer: Offer) => boolean;
  /** Its name in analytics. */
  label: string;
};

/** The money is taken at once, which the session recording notes. */
type PaidNow = { isPaidOnDelivery: false; event: UxCamEvent; trackSuccess?: (amount: number) => void };
/** The courier takes the money, and the device keeps how. */
type PaidOnDelivery = { isPaidOnDelivery: true; record: string };

type Methods = Record<OrderMethod, Row & { start: Start } & (PaidNow | PaidOnDelivery)> & {
  voucher: Row & PaidNow;
};

const { paymentSettings, wallet, voucher, cod } = images.svgImages;

/** All in which the ways to pay for a new line differ, in the order in which the screen offers them. */
export const METHODS: Methods = {
  card: {
    picture: paymentSettings.PaymentSettingsCard,
    text: 'checkout_payment_options_credit_or_debit_card',
    testID: 'poPayWithCardContainerId',
    isOffered: () => true,
    label: 'card',
    start: onNextPress,
    isPaidOnDelivery: false,
    event: UxCamEvents.PayCard,
    trackSuccess: trackCardPayment,
  },
  wallet: {
    picture: wallet,
    text: 'top_up_movra',
    testID: 'poPayWithKivoContainerId',
    isOffered: () => true,
    label: 'wallet',
    start: onWalletPressed,
    isPaidOnDelivery: false,
    event: UxCamEvents.PayMovra,
    trackSuccess: trackWalletPayment,
  },
  voucher: {
    picture: voucher,
    text: 'checkout_payment_options_voucher',
    testID: 'poPayWithVoucherContId',
    // Vouchers that have paid a part must pay the rest, also of a dearer number that he has taken since.
    isOffered: ({ journeyType, msisdnCategory, isVoucherUsed }) =>
      isVoucherUsed || (holdsStoreSim(journeyType) && msisdnCategory === 'FREE'),
    label: 'voucher',
    isPaidOnDelivery: false,
    event: UxCamEvents.PayVoucher,
  },
  cod: {
    picture: cod,
    text: 'checkout_payment_options_cash_on_delivery',
    testID: 'poPayWithCODContainerId',
    isOffered: ({ journeyType, deliveryType }) =>
      !holdsStoreSim(journeyType) && deliveryType !== 'STORE_PICKUP',
    label: 'cash on delivery',
    start: onCODSelected,
    isPaidOnDelivery: true,
    record: 'COD',
  },
};

export const offeredMethods = (offer: Offer) =>
  (Object.keys(METHODS) as PaymentMethod[]).filter(method => METHODS[method].isOffered(offer));
