import {
  saveStateOfUser,
  saveStateOfUserError,
  saveStateOfUserResponse,
} from '@/features/newLine/state/userSession';
import { slice } from '@/services/state/slice';

const withOutcome = (response: string) => ({ fetching: false, response });

/** Home delivery or store pickup is saved with the journey's stage. */
export const deliverySelectReducer = slice({ fetching: false, response: '' }, on => {
  on(saveStateOfUser, ({ DeliveryType }) => ({ fetching: Boolean(DeliveryType) }));
  on(saveStateOfUserResponse, withOutcome);
  on(saveStateOfUserError, withOutcome);
});
