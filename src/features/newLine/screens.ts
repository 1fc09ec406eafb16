import type { Screens } from '@/services/state/feature';
import { ActivationCompleted } from './activation/ActivationCompleted';
import { PollingScreen } from './activation/PollingScreen';
import { RegistrationCompleted } from './activation/RegistrationCompleted';
import { AccountCreation } from './signUp/AccountCreation';
import { AccountCreationConfirm } from './signUp/AccountCreationConfirm';
import { AccountCreationMain } from './signUp/AccountCreationMain';
import { AccountCreationMainAppleConfirmation } from './signUp/AccountCreationMainAppleConfirmation';
import { PasswordCreation } from './signUp/PasswordCreation';
import { QELOSIMScanningScreen } from './storeSim/QELOSIMScanningScreen';
import { QELOSIMWelcomeScreen } from './storeSim/QELOSIMWelcomeScreen';

export const screens = {
  ACCOUNT_CREATION_MAIN: () => AccountCreationMain,
  ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION: () => AccountCreationMainAppleConfirmation,
  ACCOUNT_CREATION: () => AccountCreation,
  ACCOUNT_CREATION_MNP_CONFIRM_DETAIL: () => AccountCreationConfirm,
  PASSWORD_CREATION: () => PasswordCreation,
  QELO_SIM_WELCOME_SCREEN: () => QELOSIMWelcomeScreen,
  QELO_SIM_SCANNING_SCREEN: () => QELOSIMScanningScreen,
  POLLING_SCREEN: () => PollingScreen,
  ACTIVATION_COMPLETED: () => ActivationCompleted,
  ACTIVATION_COMPLETE_IN_APP: () => ActivationCompleted,
  REGISTRATION_COMPLETED: () => RegistrationCompleted,
} satisfies Screens;
