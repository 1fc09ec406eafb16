import type { Phone } from './harness';

/** Types a code without touching its boxes: they take the focus by themselves, once they are empty and uncovered. */
export const typeCode = async (phone: Phone, code: string) => {
  const field = phone.find('otpRetryCodeID');
  await phone.until(() =>
    field.evaluate((input: HTMLInputElement) => input === document.activeElement && !input.value),
  );
  await phone.page.keyboard.type(code);
};
