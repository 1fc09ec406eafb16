import type { Screens } from '@/services/state/feature';
import { KYCDocumentCheck } from './documents/KYCDocumentCheck';
import { Agreement } from './moving/Agreement';
import { InputKivoNumber } from './moving/InputKivoNumber';
import { InputKIVOOTPValidator } from './moving/InputKIVOOTPValidator';
import { EditProfile } from './profileCheck/EditProfile';
import { ProfileCheckFailure } from './profileCheck/ProfileCheckFailure';
import { ActivationError } from './refusal/ActivationError';
import { MNPErrorPage } from './refusal/MNPErrorPage';

export const screens = {
  INPUT_KIVO_NUMBER: () => InputKivoNumber,
  INPUT_KIVO_AGREEMENT: () => Agreement,
  INPUT_KIVO_OTP_VALIDATOR: () => InputKIVOOTPValidator,
  INPUT_KIVO_MNP_ERROR_PAGE: () => MNPErrorPage,
  ACTIVATION_ERROR_SCREEN: () => ActivationError,
  KYC_DOCUMENT_CHECK: () => KYCDocumentCheck,
  PROFILE_CHECK: () => ProfileCheckFailure,
  EDIT_PROFILE: () => EditProfile,
} satisfies Screens;
