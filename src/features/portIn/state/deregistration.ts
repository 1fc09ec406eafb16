import { createAction } from '@reduxjs/toolkit';
import { PARALLEL_MNP_DELETION_API } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';

/** "Success" once the registration is gone. */
type Removal = { deregister?: string };

export const actionMNPParallelDeletionRequest = createAction<string>('ACTION_MNP_PARALLEL_DELETION_REQUEST');
export const actionMNPParallelDeletionResponse = createAction<Removal>(
  'ACTION_MNP_PARALLEL_DELETION_RESPONSE',
);
export const actionMNPParallelDeletionError = createAction<unknown>('ACTION_MNP_PARALLEL_DELETION_ERROR');
export const actionMNPParallelDeletionClearRequest = createAction(
  'ACTION_MNP_PARALLEL_DELETION_CLEAR_REQUEST',
);

type Deletion = {
  isMNPDeletionLoading: boolean;
  isMNPDeletionError: boolean;
  mnpDeletionResponse: Removal | null;
  mnpDeletionErrorResponse: unknown;
};
const initial: Deletion = {
  isMNPDeletionLoading: false,
  isMNPDeletionError: false,
  mnpDeletionResponse: null,
  mnpDeletionErrorResponse: null,
};

export const mnpParallelDeletionReducer = slice(initial, on => {
  on(actionMNPParallelDeletionRequest, { ...initial, isMNPDeletionLoading: true });
  on(actionMNPParallelDeletionResponse, mnpDeletionResponse => ({ ...initial, mnpDeletionResponse }));
  on(actionMNPParallelDeletionError, error => ({
    ...initial,
    isMNPDeletionError: true,
    mnpDeletionErrorResponse: error,
  }));
  on(actionMNPParallelDeletionClearRequest, initial);
});

const remove = (userId: string) =>
  record<Removal>(gateway.delete(at('user', PARALLEL_MNP_DELETION_API, userId), { status: 200 }));

export const parallelMNPDeletionWatcherSaga = watcher(
  latest(
    actionMNPParallelDeletionRequest,
    send(remove, actionMNPParallelDeletionResponse, withBody(actionMNPParallelDeletionError, { error: '' })),
  ),
);

/** Drops, by its user id, a registration that was begun for the same number with another e-mail address. */
export const deregister = asking(
  actionMNPParallelDeletionRequest,
  actionMNPParallelDeletionResponse,
  actionMNPParallelDeletionError,
);
