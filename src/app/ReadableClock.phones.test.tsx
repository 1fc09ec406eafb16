import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { isIos } from '@/services/device/platform';
import { dispatchAction } from '@/services/state/handle';
import { updateStatusBarColor } from '@/services/state/shell';
import { COLOR_BLACK, COLOR_TIME_SLOT, MODAL_STATUS_BAR_COLOR_ANDROID, VIOLET_COLOR } from '@/theme/colors';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { Bars } from './Bars';
import { TabNavigation } from './navigators/TabNavigation';
import { store } from './store';

jest.mock('./navigators/RouteScreen', () => ({ RouteScreen: () => null, HomeRouteScreen: () => null }));
const mockExpoGo = jest.fn(() => false);
jest.mock('expo', () => ({ ...jest.requireActual('expo'), isRunningInExpoGo: () => mockExpoGo() }));

/** What the native screens answer: that of the tab, and the one in it. */
const answers = () =>
  screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RNSScreen').map(
    ({ props }) => props.statusBarStyle,
  );
const nothing = [undefined, undefined];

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
    act(() => dispatchAction(updateStatusBarColor({ topSafeAreaColor: color, bottomSafeAreaColor: color })));
    expect(screen.UNSAFE_getByType(StatusBar).props.barStyle).toBe(`${answer}-content`);
    expect(answers()).toEqual(isIos ? [answer, answer] : nothing);
  }
});

test('they can be read on a page that covers the whole app', () => {
  open(<NetworkModal showModal />);
  act(() =>
    dispatchAction(
      updateStatusBarColor({ topSafeAreaColor: VIOLET_COLOR, bottomSafeAreaColor: VIOLET_COLOR }),
    ),
  );
  expect(screen.UNSAFE_getByType(StatusBar).props.barStyle).toBe('dark-content');
  expect(answers()).toEqual(isIos ? ['dark', 'dark'] : nothing);
});

test('in Expo Go the screens keep silent', () => {
  mockExpoGo.mockReturnValue(true);
  open();
  expect(answers()).toEqual(nothing);
});
