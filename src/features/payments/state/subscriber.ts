import { dispatchAction, getState } from '@/services/state/handle';
import { actionCreditCardGetRequest } from './cards';

/** The signed-in subscriber, under the names that the payment service gives him. */
export const getSubscriber = () => {
  const { phoneNo = '', emailId = '', externalID = '' } = getState().profileReducer.profile ?? {};
  return { msisdn: phoneNo, userId: emailId, customerId: externalID };
};

export const reloadSavedCards = () => dispatchAction(actionCreditCardGetRequest(getSubscriber().customerId));
