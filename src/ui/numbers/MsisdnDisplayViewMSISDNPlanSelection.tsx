import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { NumberCard, type NumberCardProps } from './NumberCard';

/** The proposed number on white, without its category and price. */
export const MsisdnDisplayViewMSISDNPlanSelection = (props: NumberCardProps) => (
  <NumberCard {...props} color={VIOLET_COLOR_V2} backgroundColor={COLOR_WHITE} />
);
