import { useEffect, useRef, useState } from 'react';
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

  useEffect(() => {
    if (!isEmptied) return;
    isSubmitted.current = false;
    if (autoFocusOnLoad) boxes.current?.focusField(focusIndex);
  }, [isEmptied, autoFocusOnLoad, focusIndex]);

  const change = (code: string) => {
    if (!onOtpCodeChanged) return;
    onOtpCodeChanged(code);
    if (code.trim().length < pinCount || !onVerifyOtpPress || isSubmitted.current) return;
    isSubmitted.current = true;
    onVerifyOtpPress(code);
  };

  return { boxes, change };
}

/** Counts the seconds until a new code may be asked for. It opens on the tick after 0. */
export function useResendCountdown(limit: number, resetTimer: number) {
  const [elapsed, setElapsed] = useState(0);

  useEffect(() => {
    setElapsed(0);
    let ticks = 0;
    const timer = setInterval(() => {
      ticks += 1;
      setElapsed(ticks);
      if (ticks > limit) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [limit, resetTimer]);

  return { canResend: elapsed > limit, secondsLeft: limit - elapsed };
}
