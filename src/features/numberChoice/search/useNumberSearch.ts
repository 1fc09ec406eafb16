import { useCallback, useEffect, useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { JOURNEY_TYPE } from '@/features/newLine/journey';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { getDeviceId } from '@/services/device/info';
import { isIos } from '@/services/device/platform';
import { logError } from '@/services/logger';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { categoriesRequest } from '../categories';
import {
  clearMyOwnMumberData,
  clearSearchedNumberNotFound,
  myOwnNumberFirstTimeRequest,
  myOwnNumberRequest,
  saveSearchedNumbersSuggestion,
} from '../ownNumber';

export const SEARCH_LENGTH = 6;
const PAGE = 50;

const askForFirstList = () => {
  dispatchAction(clearMyOwnMumberData());
  dispatchAction(myOwnNumberFirstTimeRequest());
};

const askForDigits = async (pattern: string) => {
  const registrationId = (await getDeviceId()) + getState().journeyReducer.journeyType;
  dispatchAction(myOwnNumberRequest({ source: isIos ? 'App-iOS' : 'App-Android', pattern, registrationId }));
  dispatchAction(clearSearchedNumberNotFound());
};

const open = () => {
  askForFirstList();
  const { journeyReducer, categoriesReducer } = getState();
  if (!categoriesReducer.categoriesList?.length) dispatchAction(categoriesRequest());
  const isJoining = journeyReducer.journeyType === JOURNEY_TYPE.JOIN_QELO;
  trackScreen(
    strings(isJoining ? 'screen_join_qelo_chooseyourownnumber' : 'screen_qelo_sim_chooseyourownnumber'),
  );
};

const close = () => {
  dispatchAction(clearSearchedNumberNotFound());
};

/** The search for a number: the digits in the field, the list that answers them, and how much of it shows. */
export const useNumberSearch = () => {
  const { isFetching, numbersList, numberNotFound } = useSelector(
    (state: AppState) => state.chooseMyOwnNumberReducer,
  );
  const [pattern, setPattern] = useState('');
  const [isSearched, setIsSearched] = useState(false);
  const [isFound, setIsFound] = useState(true);
  const [isSixDigitAnswer, setIsSixDigitAnswer] = useState(false);
  const [pages, setPages] = useState(1);

  useEffect(() => {
    open();
    return close;
  }, []);

  useEffect(() => {
    if (!numbersList) return;
    if (pattern) {
      setIsFound(
        numbersList.some(({ msisdnNumber }) => msisdnNumber.slice(-SEARCH_LENGTH).includes(pattern)),
      );
    }
    setPages(1);
    if (pattern.length === SEARCH_LENGTH) setIsSixDigitAnswer(true);
    dispatchAction(saveSearchedNumbersSuggestion({ number: pattern, searchResults: numbersList }));
  }, [numbersList]);

  useEffect(() => {
    if (numberNotFound) askForFirstList();
  }, [numberNotFound]);

  const changePattern = (digits: string) => {
    // A field that merely shows its digits in another form has not been typed in.
    if (digits === pattern) return;
    setPattern(digits);
    setIsSixDigitAnswer(false);
    if (digits || !isSearched) return;
    setIsSearched(false);
    setIsFound(true);
    askForFirstList();
    dispatchAction(clearSearchedNumberNotFound());
  };

  const search = () => {
    setIsSearched(true);
    setIsFound(true);
    askForDigits(pattern).catch(logError);
    Keyboard.dismiss();
  };

  const shownNumbers = useMemo(() => numbersList?.slice(0, pages * PAGE) ?? [], [numbersList, pages]);
  const isLoadMoreExists = shownNumbers.length < (numbersList?.length ?? 0);
  const loadNumberChunk = useCallback(() => {
    if (isLoadMoreExists) setPages(count => count + 1);
  }, [isLoadMoreExists]);

  const isExact = useMemo(() => !!numbersList?.some(({ stage }) => stage === 1), [numbersList]);

  return {
    pattern,
    changePattern,
    search,
    // Between a clearing and the request that follows it there is nothing to show either.
    isFetching: isFetching || !numbersList,
    numbersList,
    isFound,
    isOnlySimilar: pattern.length === SEARCH_LENGTH && isSixDigitAnswer && !isExact,
    shownNumbers,
    isLoadMoreExists,
    loadNumberChunk,
  };
};
