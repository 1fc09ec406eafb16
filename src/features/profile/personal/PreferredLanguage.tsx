import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { LanguageCode } from '@/i18n/language';
import {
  ARABIC_TEXT,
  changeLocale,
  ENGLISH_TEXT,
  getLocaleInitials,
  KURDISH_TEXT,
  strings,
} from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { useAppSelector } from '@/services/state/appState';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { savePreferredLanguage } from '../state/preferredLanguage';

const LANGUAGES = {
  en: { label: ENGLISH_TEXT, name: 'preferred_language_english_text' },
  ar: { label: ARABIC_TEXT, name: 'preferred_language_arabic_text' },
  ku: { label: KURDISH_TEXT, name: 'preferred_language_kurdish_text' },
} as const;

/** The app takes a new language only when the server has: the server's would win at the next start. */
export function PreferredLanguage() {
  const userId = useAppSelector(state => state.profileReducer.profile?.emailId ?? '');
  const [chosen, setChosen] = useState<LanguageCode>('en');
  const question = useRef<SheetHandle>(null);

  const save = useRequest(savePreferredLanguage, {
    onAnswer: (_status, { languageCode }) => changeLocale(languageCode),
    onError: alertFailure,
    actsCovered: true,
  });

  const choose = (code: LanguageCode) => {
    setChosen(code);
    question.current?.open();
  };
  const confirm = () => {
    question.current?.close();
    save.send({ userId, languageCode: chosen });
  };

  return (
    <SettingsPage title="app_settings_language">
      <View style={pageStyles.content}>
        <AppText style={[pageStyles.text, pageStyles.centred, pageStyles.apart]}>
          {strings('preferred_language_description_text')}
        </AppText>
        {(Object.keys(LANGUAGES) as LanguageCode[]).map(code => (
          <Button
            key={code}
            text={LANGUAGES[code].label}
            isActive={code !== getLocaleInitials()}
            onPress={() => choose(code)}
            style={pageStyles.apart}
            testID={`language-${code}`}
          />
        ))}
      </View>
      <ConfirmBottomSheet
        ref={question}
        message={formate(strings('preferred_language_comfirmation_text'), strings(LANGUAGES[chosen].name))}
        firstButtonText={strings('preferred_language_yes_text')}
        firstButtonPress={confirm}
        secondButtonText={strings('preferred_language_no_text')}
        secondButtonPress={() => question.current?.close()}
      />
      <Loader loading={save.isBusy} />
    </SettingsPage>
  );
}
