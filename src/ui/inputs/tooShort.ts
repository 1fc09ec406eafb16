import type { TextKey } from '@/i18n/texts/types';

/** What is wrong with a street or a building as it was typed. */
export const tooShort = (text: string): TextKey | undefined => {
  const { length } = text.trim();
  if (!length) return 'delivery_details_mandotry_feild';
  return length < 2 ? 'delivery_details_atleast_two_msg' : undefined;
};
