import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SnapList } from './SnapList';

test('what a browser tells of a list that is hidden by then is no move', () => {
  const onIndex = jest.fn();
  render(
    <SnapList itemHeight={40} canScroll onIndex={onIndex}>
      <Text>5 GB</Text>
    </SnapList>,
  );
  const scroll = (y: number, height: number) =>
    fireEvent.scroll(screen.getByText('5 GB', { includeHiddenElements: true }), {
      nativeEvent: { contentOffset: { y }, layoutMeasurement: { height } },
    });
  scroll(80, 40);
  scroll(0, 0);
  expect(onIndex.mock.calls).toEqual([[2]]);
});
