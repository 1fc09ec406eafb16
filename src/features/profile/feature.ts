import { defineFeature } from '@/services/state/feature';
import { aboutReducer, aboutWatcherSaga } from './state/aboutText';
import {
  avatarReducer,
  avatarWatcherSaga,
  updateProfileImageReducer,
  updateProfileImageWatcherSaga,
} from './state/avatar';
import { changeEmailReducer, changeEmailWatcherSaga } from './state/changeEmail';
import {
  notificationReducer,
  notificationSettingsReducer,
  notificationSettingsWatcherSaga,
} from './state/notificationSettings';
import { paygoSettingReducer, paygoSettingsWatcherSaga } from './state/paygo';
import { preferredLanguageReducer, preferredLanguageWatcherSaga } from './state/preferredLanguage';
import { profileReducer } from './state/profile';
import { changeAddressReducer, changeAddressWatcherSaga, getUserAddressReducer } from './state/userAddress';
import { getOnlyUserDetailsOnboardingReducer } from './state/userDetails';

export const feature = defineFeature({
  slices: {
    profileReducer,
    getOnlyUserDetailsOnboardingReducer,
    aboutReducer,
    avatarReducer,
    updateProfileImageReducer,
    preferredLanguageReducer,
    notificationSettingsReducer,
    notificationReducer,
    changeEmailReducer,
    paygoSettingReducer,
    changeAddressReducer,
    getUserAddressReducer,
  },
  tasks: [
    aboutWatcherSaga,
    avatarWatcherSaga,
    updateProfileImageWatcherSaga,
    preferredLanguageWatcherSaga,
    notificationSettingsWatcherSaga,
    changeEmailWatcherSaga,
    paygoSettingsWatcherSaga,
    changeAddressWatcherSaga,
  ],
});
