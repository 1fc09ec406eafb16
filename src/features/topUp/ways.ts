import type { TextKey } from '@/i18n/texts/types';
import { ADD_CREDIT_CARD, TOP_UP_MOVRA, TOPUP_VOUCHER } from '@/services/routes';
import { type UxCamEvent, UxCamEvents } from '@/services/sessionRecording';
import { images } from '@/theme/images';
import type { TopUpWay } from './state/rechargeBonus';

type Row = {
  picture: typeof images.svgImages.cardBonus;
  text: TextKey;
  testID: string;
  /** What the session recording notes of it. */
  event: UxCamEvent;
  /** Takes the payment, once the amount is known. */
  screen: typeof ADD_CREDIT_CARD | typeof TOP_UP_MOVRA | typeof TOPUP_VOUCHER;
};

const { cardBonus, kivoBonus, voucherBonus } = images.svgImages;

/** All in which the ways to top up differ, in the order in which they are offered. */
export const WAYS: Record<TopUpWay, Row> = {
  card: {
    picture: cardBonus,
    text: 'top_up_from_home_screen_option1',
    testID: 'TopUpHomeScreenOption1',
    event: UxCamEvents.TopUpCard,
    screen: ADD_CREDIT_CARD,
  },
  wallet: {
    picture: kivoBonus,
    text: 'top_up_from_home_screen_option2',
    testID: 'TopUpHomeScreenOption2',
    event: UxCamEvents.TopUpMovra,
    screen: TOP_UP_MOVRA,
  },
  voucher: {
    picture: voucherBonus,
    text: 'top_up_from_home_screen_option3',
    testID: 'TopUpHomeScreenOption3',
    event: UxCamEvents.TopUpVoucher,
    screen: TOPUP_VOUCHER,
  },
};

export const offeredWays = Object.keys(WAYS) as TopUpWay[];
