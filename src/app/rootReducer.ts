import AsyncStorage from '@react-native-async-storage/async-storage';
import { combineReducers, type Reducer } from 'redux';
import { AppReducer } from '@/i18n/language';
import { zendeskReducer } from '@/services/helpCentre';
import { internetReducer } from '@/services/state/internet';
import { changeStatusbarReducer, eventsReducer, navigationReducer } from '@/services/state/shell';
import { protectedStorage } from '@/services/storage/protected';
import { features } from './features';
import { stored } from './stored';

type Features = typeof features;
type Joined<Union> = (Union extends unknown ? (part: Union) => void : never) extends (part: infer All) => void
  ? All
  : never;
type FeatureSlices = Joined<Features[keyof Features]['slices']>;

const slices = {
  appPersistReducer: AppReducer,
  navigationReducer,
  changeStatusbarReducer,
  eventsReducer,
  internetReducer,
  zendeskReducer,
  ...(Object.assign({}, ...Object.values(features).map(feature => feature.slices)) as FeatureSlices),
};

export type RootState = { [Key in keyof typeof slices]: ReturnType<(typeof slices)[Key]> };

declare module '@/services/state/appState' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface AppState extends RootState {}
}

/**
 * The slices that outlive the run: those with tokens and proofs of payment in the protected storage. A field that gets
 * another name or meaning wants a step: `{ steps: [({ old, ...rest }) => ({ ...rest, renamed: old })] }`.
 */
const storedSlices = {
  appPersistReducer: stored(slices.appPersistReducer, 'root', AsyncStorage),
  profileReducer: stored(slices.profileReducer, 'user_profile', AsyncStorage, {
    fields: ['profile', 'userReward', 'userAvatarImage'],
  }),
  authReducer: stored(slices.authReducer, 'auth', protectedStorage),
  navigationReducer: stored(slices.navigationReducer, 'navigation', AsyncStorage),
  socialLoginReducer: stored(slices.socialLoginReducer, 'social-login', protectedStorage),
  unconfirmedPaymentReducer: stored(
    slices.unconfirmedPaymentReducer,
    'unconfirmed-payment',
    protectedStorage,
  ),
  cugReducer: stored(slices.cugReducer, 'cug', AsyncStorage, {
    fields: ['firstTimeOpened', 'addFriendsPopupClosedCount', 'promoModalClosedCount'],
  }),
};

export const rootReducer = combineReducers({ ...slices, ...storedSlices }) as unknown as Reducer<RootState>;
