import { slice } from '@/services/state/slice';

export const subscriptionReducer = slice({ subscriptionDisabled: false }, () => {});
