import { isAppLangArabic, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';

const PRECEDENCE = ['20', '21', '22', '26', '24'];

/** Of several reasons the weightiest is told. A single one stands, be it known or not. */
export const chooseCode = (joined: string): string | undefined => {
  const codes = joined.split('||').filter(Boolean);
  return codes.length === 1 ? codes[0] : PRECEDENCE.find(code => codes.includes(code));
};

const TEXTS = new Map<string, TextKey>([
  ['20', 'input_kivo_number_otp_error_code_20'],
  ['21', 'input_kivo_number_otp_error_code_21'],
  ['22', 'input_kivo_number_otp_error_code_22'],
  ['24', 'input_kivo_number_otp_error_code_24'],
  ['26', 'input_kivo_number_otp_error_code_26'],
]);

const textOf = (code: string, customerType?: string) => {
  const isCompany = code === '20' && customerType === 'Corporation';
  const key = isCompany ? 'input_kivo_number_otp_error_code_19' : TEXTS.get(code);
  return key ? strings(key) : '';
};

const greeting = () => strings('input_kivo_number_otp_error_code_sub_title');

// Reason 23 has no text of its own, and borrows another at each of the two moments.

/** Why Kivo refuses as soon as the code is entered. */
export const reasonAtEntry = (codes: string, customerType?: string) => {
  const code = chooseCode(codes);
  return code && (isAppLangArabic() ? '' : greeting()) + textOf(code === '23' ? '22' : code, customerType);
};

/** Why Kivo refuses when the paid line is to come to life. */
export const reasonAtActivation = (codes: string, customerType?: string) => {
  const code = chooseCode(codes)?.trim();
  return code && greeting() + textOf(code === '23' ? '26' : code, customerType);
};
