export const API_RESPONSE_SUCCESS = 200;
export const API_RESPONSE_201 = 201;
export const API_RESPONSE_204 = 204;
export const LOGOUT_SUCCESS_CODE = 204;

export const SUCCESS = 'Success';
/** What a call leaves in its slice when it succeeded and its answer's body is not needed. */
export const SUCCESS_RESPONSE = 'SUCCESS_RESPONSE';

export const USER_NOT_FOUND = '[user-details] User Not Found';
export const PASSWORD_INCORRECT = 'PASSWORD_INCORRECT';
export const PHONE_INCORRECT = 'PHONE_INCORRECT';
export const ADDRESS_INCORRECT = 'ADDRESS_INCORRECT';
export const EMAIL_NOT_ALLOWED = 'EMAIL_NOT_ALLOWED';
export const EMAIL_NOT_DELIVERABLE = 'EMAIL_NOT_DELIVERABLE';
export const USER_ALREADY_EXISTS = 'USER_ALREADY_EXISTS';
export const COUPON_NOT_VALID = 'COUPON_NOT_VALID';
export const REFERRAL_CODE_NOT_VALID = 'REFERRAL_CODE_NOT_VALID';
export const INVALID_COUPON_CODE = 'INVALID_COUPON_CODE';
export const INVALID_REFERRAL_CODE = 'INVALID_REFERRAL_CODE';

/** What became of a chosen number whose reservation had to be renewed. */
export const MSISDN_EXPIRY_EXTENDED = 'EXPIRY EXTENDED';
export const MSISDN_REACQUIRED = 'REACQUIRED';
export const MSISDN_NOT_AVAILABLE = 'MSISDN NOT AVAILABLE';

export const PROVISION_ERRORS = {
  SIM_SWAP_ERROR: 'There is an issue with your documents, contact Customer Care',
} as const;

export const LoginApiErrorCode = {
  APP_LOGIN_STATUS_NO_RESPONSE: 'app_login_status_no_response',
  APP_LOGIN_STATUS_UNKNOWN_ERROR: 'app_login_status_unknown_error',
  APP_LOGIN_STATUS_USER_DISABLED: 'app_login_status_user_disabled',
  APP_LOGIN_STATUS_MAX_NUMBER_OF_FAILURES: 'app_login_status_max_number_of_failures',
  APP_LOGIN_NO_RESPONSE: 'app_login_no_response',
  APP_LOGIN_UNKNOWN_ERROR: 'app_login_unknown_error',
  INVALID_GRANT: 'invalid_grant',
  UNAUTHORIZED_CLIENT: 'unauthorized_client',
} as const;

export const loginAPIErrorDescription: Partial<
  Record<keyof typeof LoginApiErrorCode | 'APP_LOGIN_ERROR_ACCOUNT_DISABLED', string>
> = {
  APP_LOGIN_STATUS_NO_RESPONSE: 'No response data received for the user login status request',
  APP_LOGIN_STATUS_UNKNOWN_ERROR: 'User login status unknown error',
  APP_LOGIN_STATUS_USER_DISABLED: 'User is disabled',
  APP_LOGIN_STATUS_MAX_NUMBER_OF_FAILURES:
    'User has one last chance to try to login, after that the user will be disabled',
  APP_LOGIN_NO_RESPONSE: 'No response data received for the user login request',
  APP_LOGIN_UNKNOWN_ERROR: 'User login unknown error',
  APP_LOGIN_ERROR_ACCOUNT_DISABLED: 'Account disabled',
};

// Rejection reasons of the identity-document check. Each is also the key of the text that explains it.

/** The user uploads the documents again. */
export const KYCError1Enum = {
  PRJ_FAKE_DOCUMENT: 'PRJ_FAKE_DOCUMENT',
  PRJ_Missing_Documents: 'PRJ_Missing_Documents',
  PRJ_OLD_VISA: 'PRJ_OLD_VISA',
  PRJ_UNMATCHED_DOCUMENTS: 'PRJ_UNMATCHED_DOCUMENTS',
  PRJ_Ration_Card_Without_Stamp: 'PRJ_Ration_Card_Without_Stamp',
  PRJ_UNCLEAR_DOCUMENT: 'PRJ_UNCLEAR_DOCUMENT',
  PRJ_FAKED_VISA: 'PRJ_FAKED_VISA',
  PRJ_OLD_DOCUMENT: 'PRJ_OLD_DOCUMENT',
  PRJ_UNCLEAR_VISA: 'PRJ_UNCLEAR_VISA',
  PRJ_WITHOUT_VISA: 'PRJ_WITHOUT_VISA',
  PRJ_UNCLEAR_DOCUMENTS: 'PRJ_UNCLEAR_DOCUMENTS',
} as const;

export const KYCError2EnumAll = { PRJ_Others: 'PRJ_Others' } as const;
export const KYCError2EnumPhoto = {
  PRJ_UNCLEAR_PHOTO: 'PRJ_UNCLEAR_PHOTO',
  PRJ_Non_Living_Photo: 'PRJ_Non_Living_Photo',
  PRJ_UNMATCHED_PHOTO: 'PRJ_UNMATCHED_PHOTO',
} as const;
export const KYCError2EnumFinger = {
  PRJ_Unclear_finger_print: 'PRJ_Unclear_finger_print',
  PRJ_WITHOUT_FINGERPRINT: 'PRJ_WITHOUT_FINGERPRINT',
} as const;
export const KYCError2EnumSingature = { PRJ_Without_signature: 'PRJ_Without_signature' } as const;

/** A new visit captures photo, fingerprint or signature again. */
export const KYCError2Enum = {
  ...KYCError2EnumAll,
  ...KYCError2EnumPhoto,
  ...KYCError2EnumFinger,
  ...KYCError2EnumSingature,
} as const;
