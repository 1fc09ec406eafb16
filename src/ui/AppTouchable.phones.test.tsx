import { fireEvent, render, screen } from '@testing-library/react-native';
import { I18nManager, ScrollView } from 'react-native';
import { isIos } from '@/services/device/platform';
import { AppTouchable } from './AppTouchable';

// The one for tests does not tell its children that it scrolls sideways.
jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');

const START = 200;
const WIDTH = 100;
const MIDDLE = START + WIDTH / 2;

/** A finger lands in the middle of the button, moves and leaves. */
const press = ({ measuredStart = START, end = MIDDLE + 1 }) => {
  const touch = (pageX: number) => ({
    persist() {},
    dispatchConfig: {},
    currentTarget: {
      measure: (tell: (...place: number[]) => void) => tell(0, 0, WIDTH, 40, measuredStart, 0),
    },
    nativeEvent: { touches: [{ pageX, pageY: 20 }] },
  });
  fireEvent(screen.getByTestId('button'), 'responderGrant', touch(MIDDLE));
  fireEvent(screen.getByTestId('button'), 'responderMove', touch(end));
  fireEvent(screen.getByTestId('button'), 'responderRelease', touch(end));
};

const onPress = jest.fn();

beforeEach(() => {
  onPress.mockClear();
  jest.replaceProperty(I18nManager, 'isRTL', true);
});

test('a button answers in a row that scrolls from right to left, where an iPhone measures it at another place', () => {
  render(
    <ScrollView horizontal>
      <AppTouchable onPress={onPress} testID="button" />
    </ScrollView>,
  );
  press({ measuredStart: isIos ? START + 500 : START });
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('whoever slides off any other button does not press it', () => {
  render(
    <ScrollView>
      <AppTouchable onPress={onPress} testID="button" />
    </ScrollView>,
  );
  press({ end: START - WIDTH });
  expect(onPress).not.toHaveBeenCalled();
  press({});
  expect(onPress).toHaveBeenCalledTimes(1);
});
