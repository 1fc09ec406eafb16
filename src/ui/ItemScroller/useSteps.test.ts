import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { useSteps } from './useSteps';

test('taps of which a busy phone tells at once all count', () => {
  const { result } = renderHook(() => {
    const [index, setIndex] = useState(0);
    return { index, step: useSteps(isUp => setIndex(index + (isUp ? 1 : -1))) };
  });
  const { step } = result.current;
  act(() => [true, true, false, true, true].forEach(step));
  expect(result.current.index).toBe(3);
});
