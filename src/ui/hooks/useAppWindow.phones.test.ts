type Size = [width: number, height: number];

/** How wide the sizes take the app for that starts in the one window, and how wide it then is in the other. */
const openApp = (start: Size, now: Size) => {
  jest.resetModules();
  const { Dimensions } = require('react-native') as typeof import('react-native');
  const { act, renderHook } =
    require('@testing-library/react-native/pure') as typeof import('@testing-library/react-native');
  const resize = ([width, height]: Size) => {
    const size = { width, height, scale: 2, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  };
  resize(start);
  const { APP_WINDOW } = require('@/theme/sizes') as typeof import('@/theme/sizes');
  const { useAppWindow } = require('./useAppWindow') as typeof import('./useAppWindow');
  const { result } = renderHook(useAppWindow);
  act(() => resize(now));
  return { sizedFor: APP_WINDOW.width, ...result.current };
};

test.each<[string, Size, Size, number]>([
  ['a large phone at the smallest display size', [527, 1173], [527, 1173], 527],
  ['a tablet that is turned', [800, 1280], [1280, 800], 360],
  ['a phone that is unfolded', [344, 882], [673, 841], 344],
  ['a phone that is folded', [673, 841], [344, 882], 344],
])('the sizes fit the app on %s', (_, start, now, expected) => {
  const { sizedFor, width, side } = openApp(start, now);
  expect([width, width + 2 * side]).toEqual([expected, now[0]]);
  expect(Math.abs(sizedFor / width - 1)).toBeLessThan(0.05);
});
