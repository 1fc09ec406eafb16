import { memo } from 'react';
import { View } from 'react-native';
import Svg, { G, Line, Path, Rect } from 'react-native-svg';
import { isAppLangKurdish, isRTL } from '@/i18n/locale';
import {
  ASSET_EXCHANGE_GRAY_COLOR,
  COLOR_BLACK,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  VIOLET_COLOR,
} from '@/theme/colors';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { ChartText } from '@/ui/ChartText';

export type BarChartPoint = {
  /** One to three words. */
  label: string;
  /** What the bubble says, with its unit. */
  value: number;
  unit: string;
  /** The height of the bar; 0 draws none. */
  barsValue: number;
};

type Props = {
  /** The oldest first. */
  data: readonly BarChartPoint[];
  /** The scale ends at a multiple of this. */
  round: number;
  isMonthView?: boolean;
  isWeekView?: boolean;
};

const WIDTH = APP_WINDOW.width - normalize(60);
const VERTICAL_MARGIN = normalize(20);
const OFFSET = normalize(10);
const BAR_WIDTH = normalize(10);
const PLOT_HEIGHT = normalize(250) - 2 * VERTICAL_MARGIN - 2 * OFFSET;
const PLOT_WIDTH = WIDTH - 2 * OFFSET;
const BASELINE = PLOT_HEIGHT + VERTICAL_MARGIN + 10 + OFFSET;
/** Whether not even four names of two words fit side by side. */
const IS_NARROW = PLOT_WIDTH < 275;
const LINE_HEIGHT = 11;
const HEIGHT = normalize(250) + 24 + LINE_HEIGHT;
const TEXT_SIZE = 11;
const LONGEST_UNIT = 5;
const GRID_LINES = 7;
const SCALE_WITHOUT_POINTS = 200;
const LEAST_HIGHEST_BAR = 10;

/** A box 35 wide and 28 high with a pointer below it, drawn from its top left corner. */
const BUBBLE =
  'm3 0h29a3 3 0 0 1 3 3v22a3 3 0 0 1 -3 3h-12.27l-2.02 3.5a0.82 0.82 0 0 1 -1.42 0l-2.02 -3.5h-11.27a3 3 0 0 1 -3 -3v-22a3 3 0 0 1 3 -3z';

const BUBBLE_ROOM = 37;

const getTop = (data: Props['data'], round: number) => {
  const heights = data.map(({ barsValue }) => barsValue || LEAST_HIGHEST_BAR);
  return Math.ceil((heights.length ? Math.max(...heights) : SCALE_WITHOUT_POINTS) / round) * round;
};

const Grid = () => (
  <>
    {Array.from({ length: GRID_LINES }, (_, index) => {
      const y = BASELINE - (PLOT_HEIGHT * (GRID_LINES - index)) / GRID_LINES;
      return <GridLine key={index} y={y} width={2} />;
    })}
    <GridLine y={BASELINE + 2} width={4} />
  </>
);

const GridLine = ({ y, width }: { y: number; width: number }) => (
  <Line
    x1={OFFSET}
    x2={PLOT_WIDTH + OFFSET}
    y1={y}
    y2={y}
    stroke={ASSET_EXCHANGE_GRAY_COLOR}
    strokeWidth={width}
  />
);

type Placed = BarChartPoint & {
  place: number;
  /** How high the bar stands. */
  height: number;
};

/** The bubble shrinks towards its pointer, where the next bar or the upper edge is too close. */
const Bubble = ({ value, unit, place, height, gap }: Placed & { gap: number }) => {
  const top = BASELINE - height;
  const scale = Math.min(1, Math.min(gap, top) / BUBBLE_ROOM);
  const text = { x: place + 3 + OFFSET, size: TEXT_SIZE, weight: 'bold', color: COLOR_WHITE } as const;
  return (
    <G transform={`translate(${(place + OFFSET) * (1 - scale)} ${top * (1 - scale)}) scale(${scale})`}>
      <Path
        d={`M${place + OFFSET - BAR_WIDTH / 2 - 11} ${top - 35}${BUBBLE}`}
        fill={VIOLET_COLOR}
        stroke={VIOLET_COLOR}
      />
      <ChartText {...text} y={top - 23}>
        {value}
      </ChartText>
      <ChartText {...text} size={unit.length > LONGEST_UNIT ? TEXT_SIZE - 4 : TEXT_SIZE} y={top - 13}>
        {unit}
      </ChartText>
    </G>
  );
};

const Bar = ({ place, height }: Placed) => (
  <Rect
    x={place + OFFSET - BAR_WIDTH / 2}
    y={BASELINE - height}
    width={BAR_WIDTH}
    height={height}
    rx={5}
    fill={COLOR_YELLOWISH_GREEN}
  />
);

/** Some months have a name of two words, and one of them may be that of another month. */
const getMonthLines = (words: string[], isWeekView?: boolean) =>
  isWeekView && !IS_NARROW ? [words.join(' ')] : words;

type AxisLabelProps = Placed & Pick<Props, 'isMonthView' | 'isWeekView'>;

const AxisLabel = ({ label, place, isMonthView, isWeekView }: AxisLabelProps) => {
  const [first, ...month] = label.split(' ');
  const line = { x: place + OFFSET, size: normalize(12), color: COLOR_BLACK };
  if (isMonthView || !month.length) {
    return (
      <ChartText {...line} y={BASELINE + 25} weight="700">
        {label}
      </ChartText>
    );
  }
  return (
    <>
      <ChartText {...line} y={BASELINE + 19} weight="700">
        {first}
      </ChartText>
      {getMonthLines(month, isWeekView).map((words, index) => (
        <ChartText
          {...line}
          key={words}
          size={normalize(isAppLangKurdish() ? 8 : 12)}
          y={BASELINE + 32 + index * LINE_HEIGHT}
          weight="600"
        >
          {words}
        </ChartText>
      ))}
    </>
  );
};

/** One bar for each point, with its amount in a bubble above and its name below. */
export const BarChart = memo(({ data, round, isMonthView = false, isWeekView = false }: Props) => {
  const top = getTop(data, round);
  const ordered = isRTL() ? [...data].reverse() : data;
  const gap = PLOT_WIDTH / (data.length + 1);
  const points = ordered.map((point, index) => ({
    ...point,
    place: (index + 1) * gap,
    height: (point.barsValue / top) * PLOT_HEIGHT,
  }));
  const filled = points.filter(({ barsValue }) => barsValue > 0);

  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={data.map(({ label, value, unit }) => `${label}: ${value} ${unit}`).join(', ')}
    >
      <Svg width={WIDTH} height={HEIGHT}>
        <Grid />
        {filled.map(point => (
          <Bubble key={point.place} {...point} gap={gap} />
        ))}
        {filled.map(point => (
          <Bar key={point.place} {...point} />
        ))}
        {points.map(point => (
          <AxisLabel key={point.place} {...point} isMonthView={isMonthView} isWeekView={isWeekView} />
        ))}
      </Svg>
    </View>
  );
});
BarChart.displayName = 'BarChart';
