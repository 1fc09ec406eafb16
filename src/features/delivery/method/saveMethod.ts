import type { JourneyType } from '@/features/newLine/state/journey';
import type { ChosenSim } from '@/features/newLine/state/simCatalogue';
import { addSelectedSimOptionToCart } from '@/features/newLine/state/simItems';
import { saveDeliveryStage } from '@/features/newLine/state/userSession';
import { actionUpdateCityRequest, type City } from '@/features/numberChoice/state/city';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { getRecipientId } from '../state/identity';
import type { DeliveryMethod } from '../state/records';

type Choice = {
  /** The way that the order has so far. */
  former?: DeliveryMethod;
  sim?: ChosenSim | null;
};

/**
 * Saves how the SIM comes, and the SIM itself, whose price depends on that. The stage goes first: should the app be
 * closed before the cart follows, the newcomer is asked again. If the SIM cannot be saved, the former way is put back.
 */
export const saveMethod = async (
  DeliveryType: DeliveryMethod,
  { former, sim }: Choice,
): Promise<Outcome<string>> => {
  const outcome = await saveDeliveryStage({
    currentStage: 'SELECT_DELIVERY_TYPE',
    journeyType: getState().journeyReducer.journeyType as JourneyType,
    userId: await getRecipientId(),
    DeliveryType,
  });
  if (outcome.is !== 'answer' || (await addSelectedSimOptionToCart(DeliveryType, sim))) return outcome;
  if (former) await saveMethod(former, {});
  return failed();
};

export const switchToPickup = (_nothing: void) => saveMethod('STORE_PICKUP', { former: 'HOME_DELIVERY' });

export const alertUnsaved = () =>
  showAlert('', strings('msdin_not_recognized_something_went_wrong'), [{ text: strings('ok') }]);

/** Tells the server the newcomer's city. Nobody waits for the answer. */
export const updateCityonServer = async ({ name, cityId }: City) =>
  dispatchAction(actionUpdateCityRequest({ userId: await getRecipientId(), cityName: name, cityId }));
