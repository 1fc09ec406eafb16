import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { zendeskInit } from '@/services/helpCentre';
import type { AppState } from '@/services/state/appState';

/** Prepares the help centre whenever its credentials have been asked for. */
export const useHelpCentreSetUp = () => {
  const { isResponse, isError } = useSelector((state: AppState) => state.zendeskReducer);
  useEffect(() => {
    zendeskInit(isResponse);
  }, [isResponse, isError]);
};
