import { useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { changeLocale, getLocaleInitials, isAppLangKurdish, strings } from '@/i18n/locale';
import { registerAttributes } from '@/services/analytics';
import { askToTrack } from '@/services/attribution';
import { getDeviceId } from '@/services/device/info';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { ABOUT_NEW } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { startImages } from '@/theme/startImages';
import { AppText } from '@/ui/AppText';
import { button as OnboardingButton } from '@/ui/buttons/OnboardingButton';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Loader } from '@/ui/loaders/Loader';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { checkLocationPermissionAndJoin, login, logout, onQeloSIMPressed } from './journeyStarts';
import { LanguageSelector } from './LanguageSelector';
import { useFirstScreenStart } from './useFirstScreenStart';
import { useJourneyStart } from './useJourneyStart';

const { tazuWhiteLogo: TazuLogo, pillar1: Illustration } = startImages;

const switchLanguage = async (language: string) => {
  AppStorage.setLanguageChanged(true);
  const previous = getLocaleInitials();
  if (language === previous) return;
  await registerAttributes(await getDeviceId(), { language: previous });
  changeLocale(language);
};

type LinkProps = { text: string; onPress: () => void; testID: string; style?: StyleProp<TextStyle> };

const Link = ({ text, style, ...rest }: LinkProps) => (
  <AppText
    {...rest}
    style={[styles.link, isAppLangKurdish() && styles.linkInKurdish, style]}
    accessibilityRole="link"
  >
    {text}
  </AppText>
);

/** Where everybody without a line begins. */
export function OnBoardingHomeRevamp() {
  const { navigate } = useAppNavigation();
  const isSignedIn = useAppSelector(state => Boolean(state.authReducer.loginData));
  const { isStoreSimOffered } = useFirstScreenStart();
  const { start, isBusy } = useJourneyStart();
  const [language, setLanguage] = useState<string>(getLocaleInitials);
  const [isSelectorOpen, setIsSelectorOpen] = useState(false);
  const logoutSheet = useRef<SheetHandle>(null);

  /** No press waits for the question whether the user may be tracked. */
  const afterAskingToTrack = (action: () => unknown) => () => {
    askToTrack();
    Promise.resolve(action()).catch(logError);
  };

  const handleLanguage = (picked: string) => {
    setIsSelectorOpen(false);
    setLanguage(picked);
    switchLanguage(picked).catch(logError);
  };

  const handleLogout = () => {
    logoutSheet.current?.close();
    logout().catch(logError);
  };

  return (
    <Pressable
      style={styles.screen}
      accessible={false}
      tabIndex={-1}
      onPress={afterAskingToTrack(() => setIsSelectorOpen(false))}
    >
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <View style={styles.logo} testID="tazuLogo">
        <TazuLogo width={120} height={44} />
      </View>
      <LanguageSelector
        value={language}
        isOpen={isSelectorOpen}
        onToggle={() => setIsSelectorOpen(!isSelectorOpen)}
        onSelect={handleLanguage}
      />
      <View style={styles.middle}>
        <View style={styles.illustration}>
          <Illustration width="100%" height="100%" />
        </View>
        <Link
          text={strings('onboarding_home_what_is_tazu')}
          onPress={afterAskingToTrack(() => navigate(ABOUT_NEW))}
          style={[styles.about, isAppLangKurdish() && styles.aboutInKurdish]}
          testID="whatistazuId"
        />
      </View>
      <OnboardingButton
        text={strings('onboarding_home_button1_text')}
        onPress={afterAskingToTrack(() => start(JOURNEY_TYPE.JOIN_QELO, checkLocationPermissionAndJoin))}
        testID="orderNewSimBtnId"
      />
      <View style={styles.links}>
        <Link
          text={strings(isSignedIn ? 'onboarding_home_Logout_text' : 'onboarding_home_Login_text')}
          onPress={afterAskingToTrack(() => (isSignedIn ? logoutSheet.current?.open() : login(navigate)))}
          testID="onboardingloginBtnId"
        />
        {isStoreSimOffered && (
          <>
            <AppText style={styles.separator}>|</AppText>
            <Link
              text={strings('onboarding_home_button2_text')}
              onPress={afterAskingToTrack(() => start(JOURNEY_TYPE.QELO_SIM, onQeloSIMPressed))}
              testID="activateMySimBtnId"
            />
          </>
        )}
      </View>
      <Loader loading={isBusy} />
      <ConfirmBottomSheet
        ref={logoutSheet}
        message={strings('quick_access_menu_logout_message_text')}
        firstButtonText={strings('quick_access_menu_logout_yes_text')}
        firstButtonPress={handleLogout}
        secondButtonText={strings('quick_access_menu_logout_no_text')}
        secondButtonPress={() => logoutSheet.current?.close()}
      />
    </Pressable>
  );
}

const { height } = APP_WINDOW;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2, cursor: 'auto' },
  logo: { alignSelf: 'center', marginTop: normalize(30), marginBottom: normalize(20) },
  middle: { flex: 1, justifyContent: 'center' },
  illustration: {
    height: normalize(height * 0.44),
    flexShrink: 1,
    marginStart: 45,
    marginEnd: 32,
  },
  link: {
    padding: 12,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(14),
    lineHeight: 17.15,
    color: COLOR_WHITE,
    textDecorationLine: 'underline',
  },
  linkInKurdish: { lineHeight: 20 },
  about: { alignSelf: 'center', marginTop: 8 },
  aboutInKurdish: { lineHeight: 22 },
  links: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', marginVertical: 8 },
  separator: { color: COLOR_WHITE },
});
