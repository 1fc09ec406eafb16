import { StyleSheet } from 'react-native';
import { COLOR_WHITE, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import type { Drawing } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { buttonShadow } from '@/ui/buttons/ButtonBody';
import { usePressGuard } from '@/ui/usePressGuard';

type Props = { text: string; icon: Drawing; isOutlined?: boolean; onPress: () => void; testID?: string };

/** A button with a drawing before its text. */
export function IconButton({ text, icon: Icon, isOutlined, onPress, testID }: Props) {
  const color = isOutlined ? VIOLET_COLOR : COLOR_WHITE;
  return (
    <AppTouchable
      activeOpacity={0.7}
      // An iPhone that is asked for a photo twice hands over none.
      onPress={usePressGuard(onPress)}
      style={[styles.button, !isOutlined && styles.filled]}
      testID={testID}
    >
      <Icon width={24} height={24} color={color} />
      <AppText style={[styles.text, { color }]}>{text}</AppText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: normalize(48),
    marginTop: 16,
    borderWidth: 2,
    borderColor: VIOLET_COLOR,
    borderRadius: 28,
  },
  filled: { backgroundColor: VIOLET_COLOR, ...buttonShadow(LIGHT_VIOLET_COLOR) },
  text: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
});
