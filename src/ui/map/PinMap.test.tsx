import { fireEvent, render, screen } from '@testing-library/react-native';
import { PinMap } from './PinMap';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const home = { latitude: 33.3, longitude: 44.4 };
const market = { latitude: 33.31, longitude: 44.41 };
const bridge = { latitude: 33.32, longitude: 44.42 };

const kit = () => screen.getByTestId('mapKit');

const open = () => {
  const onMove = jest.fn();
  render(<PinMap point={home} onMove={onMove} />);
  return { onMove, give: (point: typeof home) => screen.rerender(<PinMap point={point} onMove={onMove} />) };
};

test('a glide is not reported, and the drag after it is, also when the glide never told of its end', () => {
  const { onMove, give } = open();
  give(market);
  expect(kit().props.glide.to).toEqual(market);
  fireEvent(kit(), 'rest', { ...market, latitude: market.latitude + 0.000004 });
  give(bridge);
  fireEvent(kit(), 'rest', home);
  expect(onMove.mock.calls).toEqual([[home]]);
});

test('a report that comes back late does not pull the map from under the finger', () => {
  const { onMove, give } = open();
  fireEvent(kit(), 'rest', market);
  fireEvent(kit(), 'rest', bridge);
  give(onMove.mock.calls[0][0]);
  expect(kit().props.glide).toBeUndefined();
});
