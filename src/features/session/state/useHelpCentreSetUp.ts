import { useEffect } from 'react';
import { zendeskInit } from '@/services/helpCentre';
import { useSlice } from '@/services/state/appState';

/** Prepares the help centre whenever its credentials have been asked for. */
export const useHelpCentreSetUp = () => {
  const { isResponse, isError } = useSlice('zendeskReducer');
  useEffect(() => {
    zendeskInit(isResponse);
  }, [isResponse, isError]);
};
