import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SnapList } from './SnapList';

test('a screen reader finds no values in a wheel: it would turn the wheel to reach the next one', () => {
  render(
    <SnapList itemHeight={40} canScroll>
      <Text>5 GB</Text>
    </SnapList>,
  );
  expect(screen.queryByText('5 GB')).toBeNull();
});
