import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import { useNewest } from '../hooks/timing';
import type { SaidAloudComponent } from './types';

/** Says a text when it appears, and when it changes: phones do that for no text by themselves. */
export const SaidAloud: SaidAloudComponent = ({ text }) => {
  const screen = useNewest(use(NavigationContext));
  useEffect(() => {
    // An answer may come late, when another screen lies over its own.
    if (!text || screen.current?.isFocused() === false) return;
    // When a loader goes, the reader speaks of the button that was pressed. On an iPhone that cannot cut this short.
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true, priority: 'high' });
  }, [text, screen]);
  return null;
};
