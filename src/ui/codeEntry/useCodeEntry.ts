import { useEffect, useRef, useState } from 'react';
import { useIsUncovered } from '../dialogs/Dialog';
import type { CodeBoxesHandle } from './CodeBoxes';

export type CodeEntryProps = {
  /** The code in the boxes, held by the caller. None empties them and lets the next complete code through. */
  otpCode?: string | null;
  onOtpCodeChanged?: (code: string) => void;
  /** Receives a complete code, once. */
  onVerifyOtpPress?: (code: string) => void;
  pinCount?: number;
  autoFocusOnLoad?: boolean;
  focusIndex?: number;
};

/** A phone's window has its focus back a moment after an alert has gone. Before that no keyboard opens. */
const FOCUS_AFTER = 100;

/** Hands on every change, and a complete code once until the caller has emptied the boxes. */
export function useCodeEntry({
  otpCode,
  onOtpCodeChanged,
  onVerifyOtpPress,
  pinCount = 6,
  autoFocusOnLoad = true,
  focusIndex = 0,
}: CodeEntryProps) {
  const boxes = useRef<CodeBoxesHandle>(null);
  const isSubmitted = useRef(false);
  const isEmptied = otpCode === undefined || otpCode === null;
  const takesFocus = useIsUncovered() && isEmptied && autoFocusOnLoad;

  useEffect(() => {
    if (isEmptied) isSubmitted.current = false;
  }, [isEmptied]);

  useEffect(() => {
    if (!takesFocus) return;
    const timer = setTimeout(() => boxes.current?.focusField(focusIndex), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, [takesFocus, focusIndex]);

  const change = (code: string) => {
    if (!onOtpCodeChanged) return;
    onOtpCodeChanged(code);
    if (code.trim().length < pinCount || !onVerifyOtpPress || isSubmitted.current) return;
    isSubmitted.current = true;
    onVerifyOtpPress(code);
  };

  return { boxes, change };
}

/**
 * Counts the seconds until a new code may be asked for, on the tick after 0. The clock counts, not the ticks:
 * a phone stops them while the user looks for the code in another app. Yet a tick is a second, also when the clock has
 * been set back.
 */
export function useResendCountdown(limit: number, resetTimer: number) {
  const [elapsed, setElapsed] = useState(0);

  useEffect(() => {
    setElapsed(0);
    let [last, passed] = [Date.now(), 0];
    const timer = setInterval(() => {
      const now = Date.now();
      passed += now < last ? 1000 : now - last;
      last = now;
      const seconds = Math.round(passed / 1000);
      setElapsed(seconds);
      if (seconds > limit) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [limit, resetTimer]);

  return { canResend: elapsed > limit, secondsLeft: limit - elapsed };
}
