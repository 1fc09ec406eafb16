import { useState } from 'react';
import type { Outcome } from '@/services/state/outcome';
import { useLoad } from '@/ui/hooks/useRequest';

/** Reads a history, and knows whether that failed: "no data" would tell the user that he has used or paid nothing. */
export const useHistoryLoad = (read: () => Promise<Outcome<unknown>>) => {
  const [hasFailed, setHasFailed] = useState(false);
  const { isBusy, reload } = useLoad(read, {
    onAnswer: () => setHasFailed(false),
    onError: () => setHasFailed(true),
  });
  return { isBusy, hasFailed: hasFailed && !isBusy, reload };
};

export type HistoryLoad = ReturnType<typeof useHistoryLoad>;
