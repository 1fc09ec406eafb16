import { VIOLET_COLOR_V2 } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { startImages } from '@/theme/startImages';

type Props = { color?: string; size?: number };

const { UpArrow, DownArrow } = startImages;

/** The mark of an open list. */
export const DropdownArrowUpComponent = ({ color = VIOLET_COLOR_V2, size = 12 }: Props) => (
  <UpArrow color={color} width={normalize(size)} height={normalize(size)} />
);

/** The mark of a closed list. */
export const DropdownArrowDownComponent = ({ color = VIOLET_COLOR_V2, size = 12 }: Props) => (
  <DownArrow color={color} width={normalize(size)} height={normalize(size)} />
);
