import { useIsFocused } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { useIsSeen } from './events';

jest.mock('@react-navigation/native', () => ({ useIsFocused: jest.fn(() => true) }));

test('a screen is seen unless another one covers it or the app is in the background', () => {
  const follow = jest.spyOn(AppState, 'addEventListener');
  const { result, rerender } = renderHook(useIsSeen);
  const turnTo = (state: AppStateStatus) =>
    act(() => {
      Object.assign(AppState, { currentState: state });
      for (const [, listener] of follow.mock.calls) (listener as (to: AppStateStatus) => void)(state);
    });
  const seen = [result.current];
  for (const state of ['background', 'active', 'inactive'] as const) {
    turnTo(state);
    seen.push(result.current);
  }
  jest.mocked(useIsFocused).mockReturnValue(false);
  rerender({});
  expect([...seen, result.current]).toEqual([true, false, true, true, false]);
});
