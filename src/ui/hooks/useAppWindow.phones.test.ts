import { act, renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { APP_WINDOW } from '@/theme/sizes';
import { useAppWindow } from './useAppWindow';

const start = { window: Dimensions.get('window'), screen: Dimensions.get('screen') };
afterEach(() => Dimensions.set(start));

test('on an unfolded phone the app is as wide as its sizes want it, and folded it fills the window again', () => {
  const { result } = renderHook(useAppWindow);
  const resize = (width: number, height: number) =>
    act(() => Dimensions.set({ ...start, window: { ...start.window, width, height } }));
  resize(673, 841);
  expect(Math.abs(result.current.width - APP_WINDOW.width)).toBeLessThan(1.5);
  resize(344, 882);
  expect(result.current).toEqual({ width: 344, height: 882, side: 0 });
});
