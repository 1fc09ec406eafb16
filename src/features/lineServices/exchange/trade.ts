import type { PlanUsage } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import type {
  AssetExchangeParameters,
  AssetExchangeTracking,
  TradeDirection,
  ExchangedAssets,
} from '../state/assetExchange';

export const SLIDER_STEP_VOICE = 10;
export const SLIDER_STEP_DATA = 0.03;

/** A step is also the least that can be given. */
export const STEPS = { DATA: SLIDER_STEP_DATA, VOICE: SLIDER_STEP_VOICE };

/** GB and minutes. */
export type TradeAmounts = Record<TradeDirection, number>;

/** What is given, and what comes for it, unrounded. */
export type Trade = { exchangeType: TradeDirection; selectedAmount: number; changeAmount: number };

const rounded = (amount: number, decimals: number) => Number(amount.toFixed(decimals));

const written = (amount: number, decimals: number) => amount.toFixed(Number.isInteger(amount) ? 0 : decimals);

/** What is left of the plan itself: boosters and add-ons cannot be exchanged. */
export const getBalances = ({ data, voice }: PlanUsage = {}): TradeAmounts => ({
  DATA: data?.consumed ?? 0,
  VOICE: parseInt(String(voice?.consumed), 10) || 0,
});

export const getMaxima = (balances: TradeAmounts, tracking: AssetExchangeTracking | null): TradeAmounts => {
  const minutes = Math.min(balances.VOICE, tracking?.stillExchangeableVoice ?? 0);
  return {
    DATA: rounded(Math.min(balances.DATA, tracking?.stillExchangeableData ?? 0), 2),
    VOICE: Math.floor(minutes / SLIDER_STEP_VOICE) * SLIDER_STEP_VOICE,
  };
};

export const isOpen = (direction: TradeDirection, maxima: TradeAmounts) =>
  maxima[direction] >= STEPS[direction];

/** The user's wish, as far as the maxima allow it. */
export const getTrade = (
  wish: { direction: TradeDirection; amount: number },
  maxima: TradeAmounts,
  parameters: Partial<AssetExchangeParameters> | null,
): Trade => {
  const isData = isOpen('DATA', maxima) && (wish.direction === 'DATA' || !isOpen('VOICE', maxima));
  const exchangeType = isData ? 'DATA' : 'VOICE';
  // The slider's steps of 0.03 do not add up exactly.
  const wanted = Math.max(rounded(wish.amount, 2), STEPS[exchangeType]);
  const selectedAmount = isOpen(exchangeType, maxima) ? Math.min(wanted, maxima[exchangeType]) : 0;
  const rate = isData ? parameters?.conversionRateFromDataToVoice : parameters?.conversionRateFromVoiceToData;
  return { exchangeType, selectedAmount, changeAmount: selectedAmount * (rate ?? 0) };
};

/** Nothing is given away for an amount that is sent as 0. */
export const isWorthwhile = ({ changeAmount }: Trade) => rounded(changeAmount, 1) > 0;

export const getAssets = ({ exchangeType, selectedAmount, changeAmount }: Trade): ExchangedAssets =>
  exchangeType === 'DATA'
    ? { dataCharge: rounded(selectedAmount, 2), voiceGrant: rounded(changeAmount, 1) }
    : { voiceCharge: rounded(selectedAmount, 1), dataGrant: rounded(changeAmount, 1) };

const TEXTS = {
  DATA: {
    given: 'asset_exchange_label_gb',
    received: 'asset_exchange_minutes',
    summary: 'asset_exchange_selected_data_to_voice',
    decimals: { given: 2, received: 0 },
  },
  VOICE: {
    given: 'asset_exchange_label_min',
    received: 'asset_exchange_data',
    summary: 'asset_exchange_selected_voice_to_data',
    decimals: { given: 0, received: 1 },
  },
} as const;

export const getLabels = ({ exchangeType, selectedAmount, changeAmount }: Trade) => {
  const texts = TEXTS[exchangeType];
  const given = written(selectedAmount, texts.decimals.given);
  const received = written(changeAmount, texts.decimals.received);
  return {
    given: formate(strings(texts.given), getPrice(given)),
    received: formate(strings(texts.received), received),
    summary: formate(strings(texts.summary), given, received),
  };
};

/** What an exchange leaves, as a text. The rounded maximum may be a little more than there is: then nothing is left. */
export const getBalancesAfter = (
  { exchangeType, selectedAmount, changeAmount }: Trade,
  balances: TradeAmounts,
) => {
  const after = (kind: TradeDirection) =>
    Math.max(0, balances[kind] + (kind === exchangeType ? -selectedAmount : changeAmount));
  return `${written(after('DATA'), 2)}GB & ${written(after('VOICE'), 0)}Mins`;
};
