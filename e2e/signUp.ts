import type { Phone } from './harness';
import { PASSWORD } from './signedIn';

export const typePassword = async (phone: Phone) => {
  await phone.type('acPwd1Id', PASSWORD);
  await phone.type('acPwd2Id', PASSWORD);
};

/** Opens the e-mail form of the account screen and fills it in. */
export const fillForm = async (phone: Phone, fullName: string, email: string) => {
  await phone.press('acSignupBtnId');
  await phone.type('acName1Id', fullName);
  await phone.type('acEmailId', email);
  await typePassword(phone);
};

export const pickBirthDate = async (phone: Phone) => {
  await phone.press('AccountCreationDobID');
  await phone.type('datePickerInput', '1990-01-05');
  await phone.press('datePickerDone');
};
