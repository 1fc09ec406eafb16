import { useState } from 'react';
import type { WebPageProps } from './types';

/** Remembers what the screen has caught: one address comes by several ways, and the screen must act only once. */
export const useAddressTest = (shouldLoad: WebPageProps['shouldLoad']) => {
  const [refused] = useState(() => new Set<string>());
  return {
    wasRefused: (address: string) => refused.has(address),
    passes: (address: string) => {
      if (!refused.has(address) && shouldLoad?.(address) === false) refused.add(address);
      return !refused.has(address);
    },
  };
};
