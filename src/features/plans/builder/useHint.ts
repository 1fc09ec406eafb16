import { useEffect, useState } from 'react';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange } from '@/ui/hooks/timing';

const HINT_AFTER = 2000;
const HINT_STEP = 1500;

type Wheel = { index: number; count: number; isTurning: boolean; isWanted: boolean };

/** Once on each device a wheel turns by itself, to show that it can be turned. Gives where to, as long as it does. */
export function useHint({ index, count, isTurning, isWanted }: Wheel) {
  /** None when it is not due. */
  const [step, setStep] = useState<number>();
  const stops = [index, index - 1, index + 1].filter(stop => stop < count);

  const end = () => {
    if (!step) return;
    setStep(undefined);
    AppStorage.setPlanScrollerAnimationDone(true);
  };
  useOnChange(index, end);
  useOnChange(isTurning, end);

  useEffect(() => {
    if (isWanted) AppStorage.isPlanScrollerAnimationDone().then(isDone => isDone || setStep(0), logError);
  }, [isWanted]);

  useEffect(() => {
    if (step === undefined || isTurning || index < 1 || index >= count) return;
    const goOn = () => (step + 1 < stops.length ? setStep(step + 1) : end());
    const timer = setTimeout(goOn, step ? HINT_STEP : HINT_AFTER);
    return () => clearTimeout(timer);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- It begins anew only for another position.
  }, [step, index, count, isTurning]);

  return step ? stops[step] : undefined;
}
