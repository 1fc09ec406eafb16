import { isRunningInExpoGo } from 'expo';
import { NavigationBar } from 'expo-navigation-bar';
import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { type ColorValue, Platform, processColor, StatusBar } from 'react-native';
import { InnerScreen, ScreenContext, type ScreenProps } from 'react-native-screens';
import { useIsSplashScreenVisible } from '@/services/device/splashScreen';
import { useAppSelector } from '@/services/state/appState';
import { VIOLET_COLOR } from '@/theme/colors';
import { layers } from '@/ui/dialogs/layers';

/** Most of a colour's brightness is its green, and a veil lets through what lies below it. */
const brightnessOn = (below: number, color: ColorValue = 'transparent') => {
  const argb = Number(processColor(color));
  const opacity = (argb >>> 24) / 0xff;
  const green = (argb >>> 8) & 0xff;
  return opacity * green + (1 - opacity) * below;
};

/** What can be read on the screen's colour, or on that of what covers it there. */
const useSigns = (edge: 'ground' | 'foot', screenColor: string) => {
  const splashColor = useIsSplashScreenVisible() ? VIOLET_COLOR : undefined;
  return useSyncExternalStore(layers.subscribe, () => {
    const colors = [screenColor, splashColor, ...layers.get().map(layer => layer[edge])];
    // The window itself is white.
    return colors.reduce(brightnessOn, 0xff) > 0x7f ? 'dark' : 'light';
  });
};

const useClockSigns = () =>
  useSigns(
    'ground',
    useAppSelector(state => state.changeStatusbarReducer.safeAreaColor.topSafeAreaColor),
  );

const TellingScreen = ((props: ScreenProps) => {
  const told: ScreenProps = { ...props, statusBarStyle: useClockSigns() };
  return <InnerScreen {...told} />;
}) as typeof InnerScreen;

/**
 * Time, battery and network can be read on the colour behind them.
 *
 * An iPhone does not hear `StatusBar` for this but asks the native screen in front, which says black unless it is told.
 * (Plain views for screens are no way out: what they hide, iOS destroys, and a web page would load again.) Only Expo Go
 * still hears `StatusBar`, and takes an answer of the screens for an error.
 */
export const ReadableClock = ({ children }: { children: ReactNode }) => {
  const signs = useClockSigns();
  const isScreenAsked = Platform.OS === 'ios' && !isRunningInExpoGo();
  return (
    <>
      <StatusBar barStyle={`${signs}-content`} />
      {isScreenAsked ? <ScreenContext value={TellingScreen}>{children}</ScreenContext> : children}
    </>
  );
};

/** Android's own three buttons can be seen on the colour behind them. */
export const useReadableButtons = (screenColor: string) => {
  const signs = useSigns('foot', screenColor);
  useEffect(() => {
    if (Platform.OS !== 'android') return;
    NavigationBar.setStyle(signs);
    // The kit passes on only what changes, and in a window that Android makes anew they are dark: see app.config.ts.
    return () => NavigationBar.setStyle('dark');
  }, [signs]);
};
