import { defineFeature } from '@/services/state/feature';
import { aboutReducer, aboutWatcherSaga } from './aboutText';
import {
  avatarReducer,
  avatarWatcherSaga,
  updateProfileImageReducer,
  updateProfileImageWatcherSaga,
} from './avatar';
import { changeEmailReducer, changeEmailWatcherSaga } from './changeEmail';
import {
  notificationReducer,
  notificationSettingsReducer,
  notificationSettingsWatcherSaga,
} from './notificationSettings';
import { paygoSettingReducer, paygoSettingsWatcherSaga } from './paygo';
import { preferredLanguageReducer, preferredLanguageWatcherSaga } from './preferredLanguage';
import { profileReducer } from './profile';
import { changeAddressReducer, changeAddressWatcherSaga, getUserAddressReducer } from './userAddress';

export const feature = defineFeature({
  slices: {
    profileReducer,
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
