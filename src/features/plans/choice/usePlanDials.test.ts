import { act, renderHook } from '@testing-library/react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { usePlanDials } from './usePlanDials';

const plans = ['5/100', '5/300', '15/100', '15/300', '30/600', '60/600'].map(combinationId => {
  const [data, voice] = combinationId.split('/');
  return { combinationId, data, voice } as PlanCombination;
});

test('taps of which a busy phone tells at once all count, and none beyond the end', () => {
  const { result } = renderHook(() => usePlanDials(plans, plans[0]));
  const { goToPreviousIndex: more, goToNextIndex: less } = result.current.data;
  act(() => [more, more, more, more, less].forEach(tap => tap()));
  expect(result.current.plan?.data).toBe('30');
});

test('two pickers that come to rest at once both count, as far as that is sold', () => {
  const { result } = renderHook(() => usePlanDials(plans, plans[0]));
  const turnBoth = (data: number, voice: number) => {
    const { current: drawn } = result;
    act(() => {
      drawn.data.onIndexChange(data);
      drawn.voice.onIndexChange(voice);
    });
    return result.current.plan?.combinationId;
  };
  expect(turnBoth(1, 1)).toBe('15/300');
  expect(turnBoth(2, 0)).toBe('30/600');
});
