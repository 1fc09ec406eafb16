import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, useEffect, useRef } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { isIos } from '@/services/device/platform';
import { hideSplashScreen, showSplashScreen } from '@/services/device/splashScreen';
import { dispatchAction } from '@/services/state/handle';
import { updateStatusBarColor } from '@/services/state/shell';
import { COLOR_BLACK, COLOR_TIME_SLOT, MODAL_STATUS_BAR_COLOR_ANDROID, VIOLET_COLOR } from '@/theme/colors';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { floatingLook, framedLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle, type SheetProps } from '@/ui/sheets/Sheet';
import { Bars } from './Bars';
import { TabNavigation } from './navigators/TabNavigation';
import { store } from './store';

jest.mock('./navigators/RouteScreen', () => ({ RouteScreen: () => null, HomeRouteScreen: () => null }));
const mockExpoGo = jest.fn(() => false);
/** The colour of Android's three buttons. In a new window they are dark. */
let mockButtons = 'dark';
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  isRunningInExpoGo: () => mockExpoGo(),
  requireNativeModule: () => ({ setStyle: async (style: string) => (mockButtons = style) }),
}));

beforeEach(hideSplashScreen);

function OpenSheet(props: SheetProps) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.open(), []);
  return <Sheet ref={sheet} {...props} />;
}

/** What the native screens answer: that of the tab, and the one in it. */
const answers = () =>
  screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RNSScreen').map(
    ({ props }) => props.statusBarStyle,
  );
const nothing = [undefined, undefined];

const paint = (color: string) =>
  act(() => dispatchAction(updateStatusBarColor({ topSafeAreaColor: color, bottomSafeAreaColor: color })));

const open = (page?: ReactNode) =>
  render(
    <Provider store={store}>
      <Bars>
        <NavigationContainer>
          <TabNavigation />
        </NavigationContainer>
        {page}
      </Bars>
    </Provider>,
  );

test('time and battery can be read on the colour behind them', () => {
  open();
  for (const [color, answer] of [
    [VIOLET_COLOR, 'light'],
    [COLOR_TIME_SLOT, 'dark'],
    [COLOR_BLACK, 'light'],
    [MODAL_STATUS_BAR_COLOR_ANDROID, 'dark'],
  ]) {
    paint(color);
    expect(screen.UNSAFE_getByType(StatusBar).props.barStyle).toBe(`${answer}-content`);
    expect(answers()).toEqual(isIos ? [answer, answer] : nothing);
  }
});

test('they can be read on a page that covers the whole app', () => {
  open(<NetworkModal showModal />);
  paint(VIOLET_COLOR);
  expect(screen.UNSAFE_getByType(StatusBar).props.barStyle).toBe('dark-content');
  expect(answers()).toEqual(isIos ? ['dark', 'dark'] : nothing);
});

test('in Expo Go the screens keep silent', () => {
  mockExpoGo.mockReturnValue(true);
  open();
  expect(answers()).toEqual(nothing);
});

const onAndroid = isIos ? test.skip : test;

onAndroid("the phone's own buttons can be seen on the colour behind them, also in a window made anew", () => {
  const { unmount } = open();
  paint(COLOR_TIME_SLOT);
  expect(mockButtons).toBe('dark');
  act(showSplashScreen);
  expect(mockButtons).toBe('light');
  act(hideSplashScreen);
  paint(VIOLET_COLOR);
  expect(mockButtons).toBe('light');

  unmount();
  mockButtons = 'dark';
  open();
  expect(mockButtons).toBe('light');
});

onAndroid.each([
  ['a page over the app', <NetworkModal key="" showModal />, 'dark'],
  ['a sheet on the foot of the window', <OpenSheet key="" customStyles={framedLook} />, 'dark'],
  ['a sheet that floats above it', <OpenSheet key="" customStyles={floatingLook} />, 'light'],
])('they can be seen on %s', (_, cover, color) => {
  open(cover);
  paint(VIOLET_COLOR);
  expect(mockButtons).toBe(color);
});
