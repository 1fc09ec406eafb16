import { render } from '@testing-library/react-native';
import { Rect } from 'react-native-svg';
import { normalize } from '@/theme/sizes';
import { BarChart } from './BarChart';

const PLOT_HEIGHT = normalize(250) - 2 * normalize(20) - 2 * normalize(10);

test.each<[barsValues: number[], top: number]>([
  [[], 200],
  [[0, 0], 50],
  [[3, 0], 50],
  [[3, 2], 50],
  [[50, 51], 100],
  [[1260, 7], 1300],
])('bars of %j stand on a scale up to %i', (barsValues, top) => {
  const data = barsValues.map((barsValue, index) => ({
    label: `0${index} Mar`,
    value: 0,
    unit: 'MB',
    barsValue,
  }));
  const { UNSAFE_queryAllByType } = render(<BarChart data={Object.freeze(data)} round={50} />);
  const heights = UNSAFE_queryAllByType(Rect).map(({ props }) => props.height);
  expect(heights).toEqual(barsValues.filter(Boolean).map(value => (value / top) * PLOT_HEIGHT));
});
