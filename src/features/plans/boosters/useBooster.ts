import { useState } from 'react';
import { askChunkedPrices } from '@/features/addons/state/adviceOfCharge';
import { usePlanInForce } from '@/features/line/state/planValidity';
import { isUserPlanValidBasedOnUsageData as hasPlan, useSpendable } from '@/features/line/state/usage';
import { useBalanceOrder } from '@/features/topUp/shared/useBalanceOrder';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { DATA_BOOSTER, SMS_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { showAlert } from '@/services/device/alert';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { answered } from '@/services/state/outcome';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { dial } from '@/ui/ItemScroller/dial';
import { type BoosterType, buyBooster } from '../state/booster';
import { boosterOrder } from '../state/orderBodies';
import { type BoosterOption, getOfferedBoosters, mergeCatalogItemAndPricesData } from './boosterOptions';

const MB_PER_GB = 1024;
const RECORDED_AS = {
  [DATA_BOOSTER]: UxCamEvents.BoostData,
  [VOICE_BOOSTER]: UxCamEvents.BoostVoice,
  [SMS_BOOSTER]: UxCamEvents.BoostSms,
};

const getAdviceOfChargeFromServer = async (boosterType: BoosterType, msisdn?: string) => {
  const offered = getOfferedBoosters(getState().productCatalogReducer.catalogItemsData?.Results);
  const OfferRequestArray = offered.map(({ CatalogItemId }) => ({ CatalogItemId }));
  const prices = await askChunkedPrices({
    request: { msisdn, planType: 'ALL', executeMode: 2, OfferRequestArray },
    userId: msisdn,
  });
  return prices.is === 'answer'
    ? answered(mergeCatalogItemAndPricesData(offered, prices.answer, boosterType))
    : prices;
};

/** The boosters of one kind with their prices, and the purchase of the chosen one. */
export function useBooster(
  boosterType: BoosterType,
  results: { onBought: () => void; onFailed: () => void },
) {
  const { msisdn, boosterEnd: endTime } = usePlanInForce();
  const navigation = useAppNavigation();
  const [options, setOptions] = useState<BoosterOption[]>([]);
  const [index, setIndex] = useState(0);
  const booster: BoosterOption | undefined = options[index];
  const balance = useSpendable();

  const prices = useLoad(() => getAdviceOfChargeFromServer(boosterType, msisdn), {
    onAnswer: setOptions,
    onError: () =>
      showAlert('', strings('error_generic_message'), [
        { text: strings('error_cancel'), onPress: () => navigation.goBack() },
        { text: strings('error_retry'), onPress: () => prices.reload() },
      ]),
  });
  // A link to the other kind finds this screen open.
  useOnChange(boosterType, () => {
    setOptions([]);
    setIndex(0);
    prices.reload();
  });

  const purchase = useBalanceOrder('buyBooster', buyBooster, {
    ...results,
    onBought: () => {
      trackEvent(strings('event_product_purchase'));
      appEventBus.emit(APP_EVENTS_ENUM.startGamificationApiPoll);
      results.onBought();
    },
  });

  const onConfirmation = () => {
    if (!booster) return;
    logEventInUXCam(RECORDED_AS[boosterType]);
    const order = { request: boosterOrder(booster.CatalogItemId, { msisdn, endTime }), userId: msisdn };
    purchase.sell({ order, price: booster.impactAmount, suits: hasPlan });
  };

  const values = options.map(({ amount }) =>
    String(boosterType === DATA_BOOSTER ? amount / MB_PER_GB : amount),
  );
  return {
    amounts: dial(values, index, setIndex),
    total: booster?.impactAmount,
    balance,
    onConfirmation,
    /** Also while he is asked whether to try again. */
    isPricing: prices.isBusy || prices.hasFailed,
    isOrdering: purchase.isBusy,
  };
}
