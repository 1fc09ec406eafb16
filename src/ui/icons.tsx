import Svg, { Path } from 'react-native-svg';

type IconProps = { size: number; color: string };

const icon = (...lines: string[]) =>
  function Icon({ size, color }: IconProps) {
    return (
      <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
        {lines.map(line => (
          <Path
            key={line}
            d={line}
            stroke={color}
            strokeWidth={1.8}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ))}
      </Svg>
    );
  };

const EYE = 'M2.5 12C4.4 8.2 7.9 6 12 6s7.6 2.2 9.5 6c-1.9 3.8-5.4 6-9.5 6s-7.6-2.2-9.5-6z';
const PUPIL = 'M9.2 12a2.8 2.8 0 1 0 5.6 0a2.8 2.8 0 1 0-5.6 0z';
const CIRCLE = 'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0z';

export const EyeIcon = icon(EYE, PUPIL);
export const EyeOffIcon = icon(EYE, PUPIL, 'M4.5 19.5L19.5 4.5');
export const CopyIcon = icon(
  'M11 9h7a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2h-7a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2z',
  'M15 6a2 2 0 0 0-2-2H6a2 2 0 0 0-2 2v7a2 2 0 0 0 2 2',
);
export const CancelIcon = icon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0z', 'M9 9l6 6', 'M15 9l-6 6');
export const InfoIcon = icon('M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0z', 'M12 11v5.5', 'M12 7.7v.1');
export const UpCircleIcon = icon(CIRCLE, 'M8 14l4-4 4 4');
export const DownCircleIcon = icon(CIRCLE, 'M8 10l4 4 4-4');
export const PhoneIcon = icon(
  'M9 3h6a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z',
  'M11 18h2',
);
export const SimCardIcon = icon(
  'M7 3h7l5 5v11a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z',
  'M9 12h6v5H9z',
);
export const ChevronIcon = icon('M9 5l7 7l-7 7');
export const CrossCircleIcon = icon(CIRCLE, 'M9 9l6 6M15 9l-6 6');

/** Filled marks. */
export const HomeIcon = ({ size, color }: IconProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
    <Path d="M12 3.2L2.6 11.4h2.9V20h4.9v-5.6h3.2V20h4.9v-8.6h2.9z" fill={color} />
  </Svg>
);

export const CheckCircleIcon = ({ size, color }: IconProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
    <Path
      d="M12 2a10 10 0 1 0 0 20a10 10 0 1 0 0-20zM10.3 16.7L5.9 12.3l1.7-1.7l2.7 2.7l6.1-6.1l1.7 1.7z"
      fill={color}
      fillRule="evenodd"
    />
  </Svg>
);
