import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import type { Popup } from '@/services/constants/app';
import { createPopupQueue } from './popupQueue';

/** The popup queue of one screen. The list names the popups that the screen manages; it limits nothing. */
export function usePopupHandler(_popups: readonly Popup[]) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const [currentStatePopup, draw] = useState<string | null>(null);
  // The focus is read at each call: screens open popups from timers.
  const [queue] = useState(() => createPopupQueue({ isFocused: () => navigation.isFocused(), draw }));

  // Screens ask again for what was refused when this function changes, which it does with the focus.
  const openPopup = useCallback<typeof queue.openPopup>(
    (popup, options) => queue.openPopup(popup, options),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- See above.
    [isFocused],
  );
  return { ...queue, openPopup, currentStatePopup };
}
