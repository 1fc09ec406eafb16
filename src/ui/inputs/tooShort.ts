import type { TextKey } from '@/i18n/texts/types';

/** What is wrong with a street or a building as it was typed. */
export const tooShort = (text: string): TextKey | undefined => {
  if (!text) return 'delivery_details_mandotry_feild';
  return text.length < 2 ? 'delivery_details_atleast_two_msg' : undefined;
};
