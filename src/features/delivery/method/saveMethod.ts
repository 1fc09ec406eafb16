import type { JourneyType } from '@/features/newLine/state/journey';
import type { ChosenSim } from '@/features/newLine/state/simCatalogue';
import { addSelectedSimOptionToCart } from '@/features/newLine/state/simItems';
import { saveDeliveryStage, saveStateOfUserResponse } from '@/features/newLine/state/userSession';
import { actionUpdateCityRequest, type City } from '@/features/numberChoice/state/city';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { getRecipientId } from '../state/identity';
import type { DeliveryMethod } from '../state/records';

/** Each way has a SIM of its own price, so the way is saved only once the cart holds that one. */
export const saveMethod = async (DeliveryType: DeliveryMethod, sim?: ChosenSim | null) => {
  if (!(await addSelectedSimOptionToCart(DeliveryType, sim))) return failed();
  const outcome = await saveDeliveryStage({
    currentStage: 'SELECT_DELIVERY_TYPE',
    journeyType: getState().journeyReducer.journeyType as JourneyType,
    userId: await getRecipientId(),
    DeliveryType,
  });
  if (outcome.is !== 'void') dispatchAction(saveStateOfUserResponse(''));
  return outcome;
};

export const switchToPickup = (_nothing: void) => saveMethod('STORE_PICKUP');

export const alertUnsaved = () =>
  showAlert('', strings('msdin_not_recognized_something_went_wrong'), [{ text: strings('ok') }]);

/** Nobody waits for the answer. */
export const updateCityonServer = async ({ name, cityId }: City) =>
  dispatchAction(actionUpdateCityRequest({ userId: await getRecipientId(), cityName: name, cityId }));
