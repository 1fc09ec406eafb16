// The one look upwards: a type, which leaves no import behind.
export type { RootState as AppState } from '@/app/rootReducer';
