import { useRef, useState } from 'react';
import { useHomeUtils, usePlanInForce } from '@/features/line/state/planValidity';
import { getUsageDetails } from '@/features/line/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { withProfile } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import { whenOnline } from '@/services/device/network';
import { getDisplayDateForAssetExchange } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import type { RangeSliderHandle } from '@/ui/RangeSlider';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { report } from '../report';
import {
  assetExchange,
  assetExchangeClearRequest,
  type TradeDirection,
  type ExchangedAssets,
  getAssetExchangeEligibility,
  getAssetExchangeParameters,
  getAssetExchangeTracking,
} from '../state/assetExchange';
import { getAssets, getBalances, getMaxima, getTrade, STEPS, type Trade } from './trade';

const SUCCESS_NOTE_TIME = 10_000;

const held = () => getState().assetExchangeReducer;

const readLimits = async () => {
  const [tracking, parameters] = await Promise.all([
    withProfile(({ phoneNo = '' }) => getAssetExchangeTracking(phoneNo)),
    held().assetExchangeParameters ? undefined : getAssetExchangeParameters(),
  ]);
  return parameters?.is === 'error' ? failed() : tracking;
};

const exchange = async (trade: Trade) => {
  const source = held().assetExchangeInitiationLocation;
  const outcome = await assetExchange({ msisdn: getOwnNumber() ?? '', ...getAssets(trade) });
  if (outcome.is !== 'void') report('Asset exchange initiated', { source });
  if (outcome.is === 'error' && outcome.error) {
    report('Asset exchange failed', { errorMsg: outcome.error.errorMap?.errors?.[0] ?? '' });
  }
  return outcome;
};

const readTrackingSilently = (msisdn: string) => getAssetExchangeTracking(msisdn, true);

const refetchData = async () => {
  await whenOnline();
  const msisdn = getOwnNumber();
  for (const read of [getAssetExchangeEligibility, readTrackingSilently, getUsageDetails]) {
    if (!msisdn || msisdn !== getOwnNumber()) return;
    await read(msisdn);
  }
};

/** The home screen shows an exchange for a while. By then it may show a later one, which stays. */
const forgetLater = (exchanged: ExchangedAssets) =>
  setTimeout(() => {
    if (held().assetExchangeRequest === exchanged) dispatchAction(assetExchangeClearRequest());
  }, SUCCESS_NOTE_TIME);

/** The plan's balances and end. They stay while the usage is read again. */
const usePlan = () => {
  const { byop } = usePlanInForce();
  const { planExpiryDate } = useHomeUtils();
  const expiry = planExpiryDate ? getDisplayDateForAssetExchange(planExpiryDate) : '';
  return {
    balances: getBalances(byop),
    assetExchangeExpiry: formate(strings('asset_exchange_expires_on'), expiry),
  };
};

export function useAssetExchange() {
  const navigation = useAppNavigation();
  const { assetExchangeParameters: parameters, assetExchangeTracking } = useSlice('assetExchangeReducer');
  const plan = usePlan();
  const [direction, setDirection] = useState<TradeDirection>('VOICE');
  const [amount, setAmount] = useState(0);
  const [exchanged, setExchanged] = useState<ExchangedAssets>();
  const [isUnconfirmed, setIsUnconfirmed] = useState(false);
  const slider = useRef<RangeSliderHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const hasLeft = useRef(false);

  const limits = useLoad(readLimits, { onError: () => {} });
  const request = useRequest(exchange, {
    onAnswer: answer => {
      setExchanged(answer);
      successSheet.current?.open();
    },
    onError: refusal => {
      // Unless the service has said why not, the exchange may have been made all the same.
      setIsUnconfirmed(!refusal?.errorMap);
      refetchData();
      errorSheet.current?.open();
    },
  });

  const maxima = getMaxima(plan.balances, parameters && assetExchangeTracking);
  const trade = getTrade({ direction, amount }, maxima, parameters);

  const chooseDirection = (chosen: TradeDirection) => {
    slider.current?.reset(STEPS[chosen]);
    setDirection(chosen);
  };

  const leave = () => {
    // "Dismiss" and the closing of its sheet both come here.
    if (hasLeft.current) return;
    hasLeft.current = true;
    navigation.goBack();
    if (!exchanged) return;
    refetchData();
    forgetLater(exchanged);
  };

  return {
    ...plan,
    maxima,
    trade,
    periodLimit:
      (trade.exchangeType === 'DATA' ? parameters?.maxDataExchange : parameters?.maxVoiceExchange) ?? 0,
    exchanged,
    isUnconfirmed,
    areLimitsKnown: limits.hasAnswered,
    reloadLimits: limits.reload,
    isLoading: limits.isBusy,
    isExchanging: request.isBusy,
    chooseDirection,
    onChangeAmountValue: setAmount,
    exchange: () => request.send(trade),
    leave,
    slider,
    successSheet,
    errorSheet,
  };
}
