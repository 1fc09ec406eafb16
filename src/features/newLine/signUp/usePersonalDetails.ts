import { useState } from 'react';
import { registerAttributes } from '@/services/analytics';
import { dateLibrary } from '@/services/format/dates';
import { useSlice } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { isPortIn } from '../state/journey';
import { shortNames, spreadOverFourNames, trimmedNames } from '../state/names';
import type { Names } from '../state/signUpRecord';

/** What is typed and picked in `PersonalDetails`. */
export function usePersonalDetails(filter: (typed: string) => string, fullName = '') {
  const isMNP = isPortIn(useSlice('journeyReducer').journeyType);
  const [names, setNames] = useState(() => spreadOverFourNames(fullName));
  const [birthDate, onBirthDateChange] = useState<Date>();
  const [tooShort, setTooShort] = useState<(keyof Names)[]>([]);
  const trimmed = trimmedNames(names);

  const onNameChange = (name: keyof Names, text: string) => {
    setNames(before => ({ ...before, [name]: filter(text) }));
    setTooShort(before => before.filter(other => other !== name));
  };

  /** At "Continue": tells the analytics what was entered, and whether the names will do. */
  const submit = (email: string) => {
    const dateOfBirth = dateLibrary(birthDate).format('YYYYMMDD');
    AppStorage.getUserId().then(userId =>
      registerAttributes(userId, { email, firstName: names.name1, dateOfBirth }),
    );
    const found = shortNames(names, isMNP);
    setTooShort(found);
    return !found.length;
  };

  const clearNames = () => {
    setNames(spreadOverFourNames(''));
    setTooShort([]);
  };

  return {
    isMNP,
    fields: { names, tooShort, birthDate, onNameChange, onBirthDateChange },
    entered: { ...trimmed, birthDate },
    isFilledIn: Boolean(trimmed.name1 && (trimmed.name2 || trimmed.name4) && birthDate),
    submit,
    clearNames,
  };
}
