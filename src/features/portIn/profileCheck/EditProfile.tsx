import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { AccountPage, ContinueButton } from '@/features/newLine/shared/AccountPage';
import { PersonalDetails } from '@/features/newLine/shared/PersonalDetails';
import { shortNames, trimmedNames, withoutForeignEnd } from '@/features/newLine/state/names';
import {
  type Names,
  readSignUpRecord,
  type SignUpRecord,
  storeSignUpRecord,
} from '@/features/newLine/state/signUpRecord';
import { getLocale, strings } from '@/i18n/locale';
import { ARABIC_MONTH, dateLibrary, enMonths, KURDISH_MONTH, readBirthday } from '@/services/format/dates';
import { type ScreenProps } from '@/services/navigation';
import { PROFILE_CHECK } from '@/services/routes';
import { alertFailure } from '@/ui/alertFailure';
import { useOnMount } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { correctProfile } from '../state/correction';

type Stored = Partial<SignUpRecord>;

const saveCorrection = async (details: Stored & Names & { dateOfBirth: string }) => {
  const { dateOfBirth: dob, email, name1, name2, name3, name4 } = details;
  const outcome = await correctProfile({
    dob,
    email,
    firstName: name1,
    lastName: name4,
    middleName1: name2,
    middleName2: name3,
  });
  // The next correction and the delivery read the names from there.
  if (outcome.is === 'answer') await storeSignUpRecord(details);
  return outcome;
};

const monthNames = () => {
  const table = { en: undefined, ar: ARABIC_MONTH, ku: KURDISH_MONTH }[getLocale()] as
    Record<string, string> | undefined;
  return enMonths.map(month => table?.[month] ?? month);
};

const namesOf = ({ name1, name2, name3, name4 }: Stored): Names => ({
  name1: name1 ?? '',
  name2: name2 ?? '',
  name3: name3 ?? '',
  name4: name4 ?? '',
});

const birthDateOf = ({ dateOfBirth }: Stored) => {
  const date = readBirthday(dateOfBirth);
  return date.isValid() ? date.toDate() : undefined;
};

/** Corrects the names and the birth date that Kivo did not recognise. A new check follows. */
export function EditProfile({ navigation }: ScreenProps<'EDIT_PROFILE'>) {
  const isFocused = useIsFocused();
  const [stored, setStored] = useState<Stored>();
  useNoBackKey();
  useOnMount(() => void readSignUpRecord().then(setStored));

  const save = useRequest(saveCorrection, {
    onAnswer: () => {
      // The check beneath has its verdict: a fresh one takes its place.
      navigation.pop(2);
      navigation.navigate(PROFILE_CHECK);
    },
    // The form keeps what was typed, and can be sent again.
    onError: alertFailure,
  });

  return (
    <>
      <AccountPage title={strings('edit_profile_title')} step={2}>
        {stored && <Form stored={stored} onSubmit={save.send} />}
      </AccountPage>
      <LoaderV2 loading={save.isBusy && isFocused} />
    </>
  );
}

function Form({
  stored,
  onSubmit,
}: {
  stored: Stored;
  onSubmit: (details: Parameters<typeof saveCorrection>[0]) => void;
}) {
  const before = namesOf(stored);
  const [names, setNames] = useState(before);
  const [birthDate, setBirthDate] = useState(() => birthDateOf(stored));
  const [tooShort, setTooShort] = useState<(keyof Names)[]>([]);
  const dateOfBirth = birthDate ? dateLibrary(birthDate).format('DD/MM/YYYY') : '';
  const isChanged = dateOfBirth !== stored.dateOfBirth || JSON.stringify(names) !== JSON.stringify(before);

  const changeName = (name: keyof Names, text: string) => {
    setNames({ ...names, [name]: withoutForeignEnd(text) });
    setTooShort(tooShort.filter(other => other !== name));
  };

  const onSubmitPressed = () => {
    const found = shortNames(names, true);
    setTooShort(found);
    if (!found.length) onSubmit({ ...stored, ...trimmedNames(names), dateOfBirth });
  };

  return (
    <>
      <PersonalDetails
        names={names}
        onNameChange={changeName}
        tooShort={tooShort}
        birthDate={birthDate}
        onBirthDateChange={setBirthDate}
        dateLabel="edit_profile_dob_text"
        months={monthNames()}
        countsEachTurn={false}
      />
      <ContinueButton
        text={strings('edit_profile_submit')}
        isActive={Object.keys(stored).length > 0 && !!birthDate && isChanged}
        onPress={onSubmitPressed}
        testID="editProfileSubmitId"
      />
    </>
  );
}
