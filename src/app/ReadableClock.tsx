import { isRunningInExpoGo } from 'expo';
import type { ReactNode } from 'react';
import { Platform, processColor } from 'react-native';
import { InnerScreen, ScreenContext, type ScreenProps } from 'react-native-screens';
import { useAppSelector } from '@/services/state/appState';

/** Most of a colour's brightness is its green. */
const isLight = (color: string) => ((Number(processColor(color)) >> 8) & 0xff) > 0x7f;

const TellingScreen = ((props: ScreenProps) => {
  const isOnLight = useAppSelector(({ changeStatusbarReducer }) =>
    isLight(changeStatusbarReducer.safeAreaColor.topSafeAreaColor),
  );
  const told: ScreenProps = { ...props, statusBarStyle: isOnLight ? 'dark' : 'light' };
  return <InnerScreen {...told} />;
}) as typeof InnerScreen;

/**
 * An iPhone asks the native screen in front whether time and battery are black or white, and does not hear `StatusBar`.
 * A screen that is not told says black, also on violet. (Plain views for screens are no way out: what they hide, iOS
 * destroys, and a web page would load again.) Only Expo Go still hears `StatusBar`, and takes this for an error.
 */
export const ReadableClock = ({ children }: { children: ReactNode }) =>
  Platform.OS === 'ios' && !isRunningInExpoGo() ? (
    <ScreenContext value={TellingScreen}>{children}</ScreenContext>
  ) : (
    children
  );
