import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { componentDemoPage } from '@/features/plans/choice/componentDemoPage';
import { isRTL } from '@/i18n/locale';
import { useAreTextsThere } from '@/i18n/useAreTextsThere';
import { listenToBackKey } from '@/services/device/backKey';
import { GENERIC_ERROR_SCREEN, GENERIC_WEBVIEW } from '@/services/routes';
import { useFaces } from '@/theme/faces';
import { DialogHost } from '@/ui/dialogs/DialogHost';
import { GenericError } from '@/ui/screens/GenericError';
import { GenericWebView } from '@/ui/screens/GenericWebView';
import { Events } from './events';
import { Buttons } from './pages/Buttons';
import { Codes } from './pages/Codes';
import { Camera, Device, Web } from './pages/Device';
import { Dialogs } from './pages/Dialogs';
import { Headers } from './pages/Headers';
import { Inputs } from './pages/Inputs';
import { Maps } from './pages/Maps';
import { Parts } from './pages/Parts';
import { Pickers } from './pages/Pickers';
import { Popups } from './pages/Popups';
import { Rings } from './pages/Rings';
import { Screens } from './pages/Screens';
import { Sheets } from './pages/Sheets';
import { Waiting } from './pages/Waiting';
import { askedPage, language, startInLanguage, store } from './store';

const pages = {
  Buttons,
  Headers,
  Codes,
  Dialogs,
  Inputs,
  Maps,
  Parts,
  Pickers,
  Popups,
  Rings,
  Screens,
  Sheets,
  Waiting,
  Device,
  Camera,
  Web,
  PlanCards: componentDemoPage,
};
type PageName = keyof typeof pages;

startInLanguage();

const open = (page: string, lang: string) => {
  const query = new URLSearchParams(location.search);
  query.set('gallery', page);
  query.set('lang', lang);
  location.search = `${query}`;
};

const Stack = createStackNavigator();

/** Every widget of the kit in its states. Development and test builds show it at ?gallery. */
export const Gallery = () => {
  const areFacesLoaded = useFaces();
  useEffect(() => listenToBackKey(() => false), []);
  const areTextsThere = useAreTextsThere();
  const shown = (askedPage && askedPage in pages ? askedPage : 'Buttons') as PageName;
  if (!areFacesLoaded || !areTextsThere) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <DialogHost>
          <View style={styles.gallery} {...{ dir: isRTL() ? 'rtl' : 'ltr' }}>
            <ScrollView horizontal style={styles.menu}>
              {Object.keys(pages).map(page => (
                <Text
                  key={page}
                  style={[styles.link, page === shown && styles.chosen]}
                  onPress={() => open(page, language.languageCode)}
                >
                  {page}
                </Text>
              ))}
              {['en', 'ar', 'ku'].map(lang => (
                <Text
                  key={lang}
                  style={[styles.link, lang === language.languageCode && styles.chosen]}
                  onPress={() => open(shown, lang)}
                >
                  {lang}
                </Text>
              ))}
            </ScrollView>
            <NavigationContainer>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name={shown} component={pages[shown]} />
                <Stack.Screen name={GENERIC_ERROR_SCREEN} component={GenericError as ComponentType} />
                <Stack.Screen name={GENERIC_WEBVIEW} component={GenericWebView as ComponentType} />
              </Stack.Navigator>
            </NavigationContainer>
            <Events />
          </View>
        </DialogHost>
      </SafeAreaProvider>
    </Provider>
  );
};

const styles = StyleSheet.create({
  gallery: { flex: 1 },
  menu: { flexGrow: 0, backgroundColor: '#1d1a26' },
  link: { padding: 8, fontSize: 12, color: '#C9B8F5' },
  chosen: { color: 'white', textDecorationLine: 'underline' },
});
