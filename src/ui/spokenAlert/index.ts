import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Says a text when it appears, and when it changes: phones do that for no text by themselves. */
export const useSpokenAlert = (text?: string) =>
  useEffect(() => {
    // When a loader goes, the reader speaks of the button that was pressed. That must not cut the answer short.
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true, priority: 'high' });
  }, [text]);
