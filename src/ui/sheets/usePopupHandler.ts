import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { createPopupQueue } from './popupQueue';

/** The popup queue of one screen. */
export function usePopupHandler() {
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
