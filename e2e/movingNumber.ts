// The steps by which somebody proves that a Kivo number is his.
import { CODE } from '../local-backend/codes';
import type { Phone } from './harness';

export const enterNumber = async (phone: Phone, number: string) => {
  await phone.type('kivoNumberPrefixId', number[1]);
  await phone.type('kivoNumberDigitsId', number.slice(2));
  await phone.press('kivoNumberNextId');
};

export const agree = async (phone: Phone) => {
  await phone.press('kivoAgreementNextId');
  await phone.hides('kivoAgreementNextId');
};

export const enterCode = (phone: Phone, code = CODE) => phone.type('otpRetryCodeID', code);
