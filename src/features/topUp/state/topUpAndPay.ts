import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

/** Who hands a purchase over to the top-up screens because the balance is short. */
export const TOPUP_AND_PAY_SCREEN_ENUM = {
  subscribeToPlan: 'subscribeToPlan',
  manageNextMonth: 'manageNextMonth',
  buyBooster: 'buyBooster',
  buyAddon: 'buyAddon',
  simSwap: 'simSwap',
  pinVoucher: 'pinVoucher',
} as const;
export type TopupOrigin = keyof typeof TOPUP_AND_PAY_SCREEN_ENUM;

export const actionChangeTopupAmount = createAction('ACTION_TOPUP_AMOUNT_CHANGED', (amount?: number) => ({
  payload: amount && Number(amount.toFixed(2)),
}));
export const actionResetTopupAmount = createAction('ACTION_TOPUP_AMOUNT_RESET');

const amount: { requiredTopupAmount?: number } = { requiredTopupAmount: 0 };

/** What the pending purchase still lacks. */
export const topupAmountReducer = slice(amount, on => {
  on(actionChangeTopupAmount, requiredTopupAmount => ({ requiredTopupAmount }));
  on(actionResetTopupAmount, amount);
});

type ApiRequest = { isVedizAruvur?: boolean };

const asked = createAction<{ origin: TopupOrigin; apiRequest?: ApiRequest }>(
  'TOP_UP_AND_PAY_ACTION_FROM_PAGE',
);
export const actionTopAndPayFromPage = (origin: TopupOrigin, apiRequest?: ApiRequest) =>
  asked({ origin, apiRequest });
export const actionTopAndPay = createAction<TopupOrigin | null>('TOP_UP_AND_PAY_ACTION');
export const actionTopAndPayClearReducer = createAction('TOP_UP_AND_PAY_ACTION_CLEAR_REDUCER');

type HandOff = {
  /** The origin whose top-up has been paid. */
  topupAndPayActionType: TopupOrigin | '' | null;
  topupAndPayActionFrom: TopupOrigin | null;
  topupAndPayApiRequestObject?: ApiRequest | null;
};
const handOff: HandOff = {
  topupAndPayActionType: '',
  topupAndPayActionFrom: null,
  topupAndPayApiRequestObject: null,
};

export const topupAndPayActionReducer = slice(handOff, on => {
  on(asked, ({ origin, apiRequest }) => ({
    topupAndPayActionFrom: origin,
    topupAndPayApiRequestObject: apiRequest,
  }));
  on(actionTopAndPay, topupAndPayActionType => ({ topupAndPayActionType }));
  on(actionTopAndPayClearReducer, handOff);
});
