import { VIOLET_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';

type Props = { color?: string; size?: number };

const { UpArrow, DownArrow } = images.svgImages;

/** The mark of an open list. */
export const DropdownArrowUpComponent = ({ color = VIOLET_COLOR_V2, size = 12 }: Props) => (
  <UpArrow color={color} width={normalize(size)} height={normalize(size)} />
);

/** The mark of a closed list. */
export const DropdownArrowDownComponent = ({ color = VIOLET_COLOR_V2, size = 12 }: Props) => (
  <DownArrow color={color} width={normalize(size)} height={normalize(size)} />
);
