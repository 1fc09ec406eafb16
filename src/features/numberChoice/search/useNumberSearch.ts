import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { readCategories } from '../state/categories';
import {
  clearMyOwnMumberData,
  readFirstNumbers,
  saveSearchedNumbersSuggestion,
  searchNumbers,
} from '../state/ownNumber';
import { poolAsker } from '../state/poolAsker';

export const SEARCH_LENGTH = 6;

/** The numbers with these digits. Without digits, or when the pool has no such number, its broad first list. */
const findNumbers = async (pattern: string) => {
  if (pattern) {
    const found = await searchNumbers({ ...(await poolAsker()), pattern });
    if (found.is !== 'error' || !found.error?.searchedNumberNotFound) return found;
  }
  dispatchAction(clearMyOwnMumberData());
  return readFirstNumbers();
};

/** Without the categories no list can be drawn. */
const findNumbersAndCategories = async (pattern: string) => {
  const hasCategories = !!getState().categoriesReducer.categoriesList?.length;
  const [numbers, categories] = await Promise.all([findNumbers(pattern), hasCategories || readCategories()]);
  return categories === true || (categories.is === 'answer' && categories.answer.length) ? numbers : failed();
};

/** The search for a number: the digits in the field, and the list that answers them. */
export const useNumberSearch = () => {
  const { numbersList } = useSlice('chooseMyOwnNumberReducer');
  const [pattern, setPattern] = useState('');
  const searched = useRef('');
  const [notice, setNotice] = useState<'notFound' | 'failed'>();
  const [isOnlySimilar, setIsOnlySimilar] = useState(false);

  const numbers = useLoad(() => findNumbersAndCategories(searched.current), {
    onAnswer: searchResults => {
      const number = searched.current;
      const isFound = searchResults.some(({ msisdnNumber }) =>
        msisdnNumber.slice(-SEARCH_LENGTH).includes(number),
      );
      if (number && !isFound) setNotice('notFound');
      setIsOnlySimilar(number.length === SEARCH_LENGTH && !searchResults.some(({ stage }) => stage === 1));
      dispatchAction(saveSearchedNumbersSuggestion({ number, searchResults }));
    },
    onError: () => setNotice('failed'),
  });

  useOnMount(() => trackJourneyScreen('chooseyourownnumber'));

  const lookFor = (digits: string) => {
    searched.current = digits;
    setNotice(undefined);
    numbers.reload();
  };

  const changePattern = (digits: string) => {
    // A field that merely shows its digits in another form has not been typed in.
    if (digits === pattern) return;
    setPattern(digits);
    setIsOnlySimilar(false);
    if (!digits && searched.current) lookFor('');
  };

  const search = () => {
    lookFor(pattern);
    Keyboard.dismiss();
  };

  return {
    pattern,
    changePattern,
    search,
    tryAgain: () => lookFor(searched.current),
    numbersList,
    isFetching: numbers.isBusy,
    isFound: notice !== 'notFound',
    hasFailed: notice === 'failed',
    isOnlySimilar,
  };
};
