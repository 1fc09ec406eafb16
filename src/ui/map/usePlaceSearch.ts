import { useEffect, useRef, useState } from 'react';
import { getLocaleInitials } from '@/i18n/locale';
import { fetchPlace, searchPlaces, type Place, type Suggestion } from '@/services/maps/places';

const MIN_LENGTH = 3;
const QUIET_TIME = 200;

/** The places that fit what the user types. Only the newest search and the newest pick count. */
export const usePlaceSearch = (text: string, onPick: (place: Place) => void) => {
  const wanted = text.trim();
  const isLongEnough = wanted.length >= MIN_LENGTH;
  const [found, setFound] = useState({ text: '', suggestions: [] as Suggestion[] });
  const [picked, setPicked] = useState<Suggestion>();
  const latestOnPick = useRef(onPick);
  latestOnPick.current = onPick;

  useEffect(() => {
    if (!isLongEnough) return setFound({ text: '', suggestions: [] });
    let isNewest = true;
    const timer = setTimeout(async () => {
      const suggestions = await searchPlaces(wanted, getLocaleInitials());
      if (isNewest) setFound({ text: wanted, suggestions });
    }, QUIET_TIME);
    return () => {
      isNewest = false;
      clearTimeout(timer);
    };
  }, [wanted, isLongEnough]);

  useEffect(() => {
    if (!picked) return;
    let isNewest = true;
    fetchPlace(picked, getLocaleInitials()).then(place => {
      if (!isNewest) return;
      setPicked(undefined);
      if (place) latestOnPick.current(place);
    });
    return () => void (isNewest = false);
  }, [picked]);

  return {
    suggestions: found.suggestions,
    isBusy: !!picked || (isLongEnough && found.text !== wanted),
    pick: (suggestion: Suggestion) => setPicked(suggestion),
  };
};
