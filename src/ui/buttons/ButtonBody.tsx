import { type GestureResponderEvent, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { APP_WINDOW } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { shadow } from '../shadow';

export type ButtonProps<Press = () => void> = {
  text?: string;
  /** Said in place of the text, where that alone says too little. */
  accessibilityLabel?: string;
  onPress?: Press;
  /** Opacity while a finger is on the button. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** False disables the button and draws its inactive look. */
  isActive?: boolean;
  isShadow?: boolean;
  /** More style for the body while inactive. */
  inActiveStyle?: StyleProp<ViewStyle>;
  testID?: string;
  textTestID?: string;
};

type Look = Record<'body' | 'inactive' | 'shadow' | 'inactiveShadow', ViewStyle> &
  Record<'text' | 'inactiveText', TextStyle>;

type Props = ButtonProps<(event: GestureResponderEvent) => void> & { look: Look };

/** What the three buttons of the kit share. Each brings its own look. */
export function ButtonBody({
  look,
  text = 'Button',
  accessibilityLabel,
  onPress,
  activeOpacity = 0.7,
  style,
  textStyle,
  isActive = true,
  isShadow,
  inActiveStyle,
  testID,
  textTestID,
}: Props) {
  return (
    <AppTouchable
      {...setTestIdParams(testID)}
      accessible
      accessibilityLabel={accessibilityLabel}
      disabled={!isActive}
      activeOpacity={activeOpacity}
      onPress={onPress}
      style={[
        look.body,
        style,
        isShadow && (isActive ? look.shadow : look.inactiveShadow),
        !isActive && [look.inactive, inActiveStyle],
      ]}
    >
      <AppText style={[look.text, !isActive && look.inactiveText, textStyle]} testID={textTestID}>
        {text}
      </AppText>
    </AppTouchable>
  );
}

export const bodyStyle: ViewStyle = {
  width: APP_WINDOW.width * 0.85,
  alignSelf: 'center',
  alignItems: 'center',
  justifyContent: 'center',
};

export const buttonShadow = (color: string) => shadow(color, { opacity: 0.4, blur: 5.6, down: 3.5 });
