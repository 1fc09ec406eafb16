import { render, screen } from '@testing-library/react-native';
import { images } from './images';

const { help: Help } = images.svgImages;

test('screen readers pass over a drawing unless it is accessible', () => {
  render(
    <>
      <Help testID="silent" />
      <Help testID="spoken" accessible />
    </>,
  );
  expect(screen.queryByTestId('silent')).toBeNull();
  expect(screen.getByTestId('spoken')).toBeOnTheScreen();
});

test('a drawing bears a length below nothing', () => {
  render(<Help testID="small" accessible width={-1} height={12} />);
  expect(screen.getByTestId('small').props).toMatchObject({ bbWidth: 0, bbHeight: 12 });
});
