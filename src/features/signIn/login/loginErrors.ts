import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { SERVER_FAILURE } from '../state/auth';

const texts: Record<string, TextKey> = {
  app_login_status_no_response: 'login_status_error_app_no_response',
  app_login_status_unknown_error: 'login_status_error_app_unknown',
  app_login_status_user_disabled: 'login_status_error_app_user_disabled',
  app_login_status_max_number_of_failures: 'login_status_error_app_max_number_of_failures',
  app_login_no_response: 'login_error_app_no_response',
  app_login_unknown_error: 'login_error_app_unknown',
  unauthorized_client: 'login_status_or_login_error_unauthorized_client',
  [SERVER_FAILURE]: 'error_generic_message',
};

/** What the user reads for the code of a failed sign-in. Most often the name or the password is wrong. */
export const getLoginErrorText = (error?: string) =>
  strings(error && Object.hasOwn(texts, error) ? texts[error] : 'login_error_invalid_grant');
