import { strings } from '@/i18n/locale';
import {
  ALLOWED_CURRENT_STAGES_USING_NEW_EMAIL_IN_PARALLEL_MNP as EARLY_STAGES,
  ALLOWED_REGISTRATION_STAGES_USING_NEW_EMAIL_IN_PARALLEL_MNP as EARLY_REGISTRATION_STAGES,
} from '@/services/constants/products';
import { USER_ALREADY_EXISTS } from '@/services/constants/resultCodes';
import { formate } from '@/services/format/formate';
import { getState } from '@/services/state/handle';

/** A registration that was begun for the same number with another e-mail address, or with a social account. */
export type EarlierRegistration = {
  [Field in 'email' | 'socialLogin' | 'userId' | 'currentStage' | 'registrationStage' | 'finalStage']?:
    string | null;
};

type ParallelRegistrationConflict = { status?: string; errorMap?: EarlierRegistration | null };

export const earlierRegistrationOf = (mappingError: unknown) => {
  const { status, errorMap } = (mappingError ?? {}) as ParallelRegistrationConflict;
  return status === USER_ALREADY_EXISTS ? errorMap : undefined;
};

const isAmong = (stages: readonly string[], stage?: string | null) => stages.includes(stage ?? '');

const isEarly = ({ currentStage, registrationStage, finalStage }: EarlierRegistration) =>
  !currentStage ||
  (isAmong(EARLY_STAGES, currentStage) &&
    isAmong(EARLY_REGISTRATION_STAGES, registrationStage) &&
    isAmong(EARLY_STAGES, finalStage));

/** The services may not know yet that this phone has paid for it. */
const mayBePaid = ({ userId }: EarlierRegistration) =>
  getState().unconfirmedPaymentReducer.payments.some(payment => payment.userId === userId);

/** What the sheet says and offers. Whoever has come as far as paying can only sign in. */
export const offerFor = (earlier: EarlierRegistration) => {
  const { socialLogin } = earlier;
  const email = earlier.email ?? '';
  if (!isEarly(earlier) || mayBePaid(earlier)) {
    return {
      canStartOver: false,
      message: formate(strings('parallel_mnp_error_msg_2'), email),
      signInText: strings('onboarding_home_Login_text'),
    };
  }
  return {
    canStartOver: true,
    message: socialLogin
      ? formate(strings('parallel_mnp_social_error'), socialLogin)
      : formate(strings('parallel_mnp_error'), email),
    signInText: strings(socialLogin ? 'parallel_mnp_social_error_button2' : 'parallel_mnp_error_button2'),
  };
};
