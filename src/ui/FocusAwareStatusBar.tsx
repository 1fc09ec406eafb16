import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { dispatchAction } from '@/services/state/handle';
import { updateStatusBarColor } from '@/services/state/shell';
import { VIOLET_COLOR } from '@/theme/colors';

type Props = {
  backgroundColor?: string;
  /** The colour below the screen; the status bar's when absent. It shows for the routes in `app/screenColors`. */
  bottomSafeAreaColor?: string;
  /** Sends the colours at every redraw, not only when the screen comes to the front. */
  setStatusBarColorAgain?: boolean;
};

/** The screen in front owns the colours above and below it. */
export function FocusAwareStatusBar({
  backgroundColor = VIOLET_COLOR,
  bottomSafeAreaColor,
  setStatusBarColorAgain = false,
}: Props) {
  const isFocused = useIsFocused();
  const isSent = useRef(false);

  useEffect(() => {
    if (isFocused && !isSent.current) {
      isSent.current = !setStatusBarColorAgain;
      dispatchAction(
        updateStatusBarColor({
          topSafeAreaColor: backgroundColor,
          bottomSafeAreaColor: bottomSafeAreaColor || backgroundColor,
        }),
      );
    }
    if (!isFocused) isSent.current = false;
  });

  return null;
}
