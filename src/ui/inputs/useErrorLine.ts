import { useId } from 'react';

/**
 * Ties a field to the line below it that says what is wrong, for those who don't see the two together. Where each key is
 * judged, nobody wants to hear so after the first one: while `isTyping` the line is silent.
 */
export const useErrorLine = (error?: string, isTyping = false) => {
  const id = useId();
  return {
    field: {
      accessibilityHint: error,
      // Said even when all is well: browsers have an opinion of their own about numbers in an e-mail field.
      'aria-invalid': !!error,
      'aria-describedby': error ? id : undefined,
    },
    line: { id, accessibilityRole: isTyping ? undefined : ('alert' as const) },
  };
};
