import { useEffect, useState } from 'react';
import { getLocale } from './locale';
import { tableOf, whenTableIsThere } from './tables';

/** True once `strings` can answer. Only what is drawn first has to ask: a change of language waits for its texts. */
export const useAreTextsThere = () => {
  const [areThere, setAreThere] = useState(() => Boolean(tableOf(getLocale())));
  useEffect(() => whenTableIsThere(getLocale(), () => setAreThere(true)), []);
  return areThere;
};
