import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaView } from 'react-native-safe-area-context';
import { navigationRef } from '@/services/navigation';
import { useAppSelector } from '@/services/state/appState';
import { COLOR_TIME_SLOT, COLOR_WHITE } from '@/theme/colors';
import { ReadableClock, useReadableButtons } from './ReadableClock';
import { ownerOfBottom, type BottomOwner } from './screenColors';

const useBottomOwner = () => {
  const [bottomOwner, setBottomOwner] = useState<BottomOwner>('screen');
  useEffect(() => {
    const follow = () => {
      const state = navigationRef.getRootState();
      if (state) setBottomOwner(ownerOfBottom(state));
    };
    const stops = [navigationRef.addListener('ready', follow), navigationRef.addListener('state', follow)];
    return () => stops.forEach(stop => stop());
  }, []);
  return bottomOwner;
};

/** The areas above and below the screens, in the colours of the route on top. */
export const Bars = ({ children }: { children: ReactNode }) => {
  const bottomOwner = useBottomOwner();
  const { topSafeAreaColor, bottomSafeAreaColor } = useAppSelector(
    state => state.changeStatusbarReducer.safeAreaColor,
  );
  const bottomColors = { tabs: COLOR_WHITE, screen: bottomSafeAreaColor, nobody: COLOR_TIME_SLOT };
  const bottomColor = bottomColors[bottomOwner];
  useReadableButtons(bottomColor);

  return (
    <>
      <SafeAreaView
        style={[styles.screens, { backgroundColor: topSafeAreaColor }]}
        edges={['top', 'left', 'right']}
        testID="TopSafeArea"
      >
        <SafeAreaInsetsContext.Provider value={noInsets}>
          <ReadableClock>{children}</ReadableClock>
        </SafeAreaInsetsContext.Provider>
      </SafeAreaView>
      <SafeAreaView style={{ backgroundColor: bottomColor }} edges={['bottom']} testID="BottomSafeArea" />
    </>
  );
};

// The screens begin below the one area and end above the other: the tab bar must not make room once more.
const noInsets = { top: 0, bottom: 0, left: 0, right: 0 };

const styles = StyleSheet.create({ screens: { flex: 1 } });
