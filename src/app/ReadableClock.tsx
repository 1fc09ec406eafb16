import { isRunningInExpoGo } from 'expo';
import { type ReactNode, useSyncExternalStore } from 'react';
import { Platform, processColor, StatusBar } from 'react-native';
import { InnerScreen, ScreenContext, type ScreenProps } from 'react-native-screens';
import { useAppSelector } from '@/services/state/appState';
import { layers } from '@/ui/dialogs/layers';

/** Most of a colour's brightness is its green, and a veil lets the white of the window through. */
const isLight = (color: string) => {
  const argb = Number(processColor(color));
  const opacity = (argb >>> 24) / 0xff;
  const green = (argb >>> 8) & 0xff;
  return opacity * green + (1 - opacity) * 0xff > 0x7f;
};

const groundOfDialogs = () => layers.get().findLast(({ ground }) => ground)?.ground;

const useSigns = () => {
  const ground = useSyncExternalStore(layers.subscribe, groundOfDialogs);
  return useAppSelector(({ changeStatusbarReducer }) =>
    isLight(ground ?? changeStatusbarReducer.safeAreaColor.topSafeAreaColor) ? 'dark' : 'light',
  );
};

const TellingScreen = ((props: ScreenProps) => {
  const told: ScreenProps = { ...props, statusBarStyle: useSigns() };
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
  const signs = useSigns();
  const isScreenAsked = Platform.OS === 'ios' && !isRunningInExpoGo();
  return (
    <>
      <StatusBar barStyle={`${signs}-content`} />
      {isScreenAsked ? <ScreenContext value={TellingScreen}>{children}</ScreenContext> : children}
    </>
  );
};
