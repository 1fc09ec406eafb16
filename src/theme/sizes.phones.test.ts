/** What the sizes are for an app that starts in such a window. */
const startIn = (width: number, height: number) => {
  jest.resetModules();
  const { Dimensions } = require('react-native') as typeof import('react-native');
  const window = { width, height, scale: 2, fontScale: 1 };
  Dimensions.set({ window, screen: window });
  return require('./sizes') as typeof import('./sizes');
};

test.each([
  ['a tablet', 800, 1280],
  ['an unfolded phone', 673, 841],
])('on %s the sizes are the same, and fit, whichever way it is held', (_, width, height) => {
  const { APP_WINDOW, normalize } = startIn(width, height);
  expect(startIn(height, width).APP_WINDOW).toEqual(APP_WINDOW);
  // Screens are laid out for phones down to 375 × 660 points.
  expect(normalize(660)).toBeLessThanOrEqual(width);
});

test('on a phone the app fills the window', () => {
  expect(startIn(412, 915).APP_WINDOW).toMatchObject({ width: 412, height: 915 });
});
