import { useId } from 'react';

/** Ties a field to the line below it that says what is wrong, for those who don't see the two together. */
export const useErrorLine = (error?: string) => {
  const id = useId();
  return {
    field: {
      accessibilityHint: error,
      // Said even when all is well: browsers have an opinion of their own about numbers in an e-mail field.
      'aria-invalid': !!error,
      'aria-describedby': error ? id : undefined,
    },
    line: { id, accessibilityRole: 'alert' as const },
  };
};
