import { createAction } from '@reduxjs/toolkit';
import { PROVISON_STATUS } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

type Query = { userId: string | null };
type Provision = { subscriberLifecycleStatus?: string };

export const actionProvision = createAction<Query>('ACTION_PROVISION_REQUEST');
export const actionProvisionResponse = createAction<Provision>('ACTION_PROVISION_RESPONSE');
export const actionProvisionError = createAction<unknown>('ACTION_PROVISION_ERROR');
export const actionClearProvision = createAction('ACTION_PROVISION_CLEAR');

const initial: { isFetching: boolean; response: Provision | null; error: unknown } = {
  isFetching: false,
  response: null,
  error: null,
};

export const provisionReducer = slice(initial, on => {
  on(actionProvision, { isFetching: true, error: null });
  on(actionProvisionResponse, response => ({ isFetching: false, response }));
  on(actionProvisionError, error => ({ isFetching: false, error }));
  on(actionClearProvision, initial);
});

const getProvision = ({ userId }: Query) =>
  record<Provision>(gateway.get(at('crm', PROVISON_STATUS, userId)));

export const provisionWatcherSaga = watcher(
  latest(actionProvision, send(getProvision, actionProvisionResponse, withFailure(actionProvisionError))),
);

export const readProvision = asking(actionProvision, actionProvisionResponse, actionProvisionError);

export const ACTION_REQUEST_GO_BACK_POLLING_AFTER_KYC_ACCEPTED = 'ACTION_GO_BACK_POLLING_AFTER_KYC_ACCEPTED';
export const actionRequestGoBackToPollingAfterKycAccepted = createAction(
  ACTION_REQUEST_GO_BACK_POLLING_AFTER_KYC_ACCEPTED,
);
export const actionClearGoBackToPollingAfterKycAccepted = createAction(
  'ACTION_CLEAR_GO_BACK_POLLING_AFTER_KYC_ACCEPTED',
);

/** The error screen has learnt that the identity check was accepted after all. */
export const onboardingKycAfterFailReducer = slice({ shouldGoBack: null as true | null }, on => {
  on(actionRequestGoBackToPollingAfterKycAccepted, { shouldGoBack: true });
  on(actionClearGoBackToPollingAfterKycAccepted, { shouldGoBack: null });
});
