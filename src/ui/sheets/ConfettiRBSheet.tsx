import type { StyleProp, ViewStyle } from 'react-native';
import { Confetti } from './Confetti';
import { Sheet, type SheetProps } from './Sheet';

type Props = Omit<SheetProps, 'overlay' | 'customStyles'> & {
  /** A burst over the backdrop at each opening. It goes with the sheet. */
  showConfetti?: boolean;
  customStyles?: SheetProps['customStyles'] & { confettiContainer?: StyleProp<ViewStyle> };
};

export const ConfettiRBSheet = ({ showConfetti = false, ...rest }: Props) => (
  <Sheet {...rest} overlay={showConfetti && <Confetti style={rest.customStyles?.confettiContainer} />} />
);
