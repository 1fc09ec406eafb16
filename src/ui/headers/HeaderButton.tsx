import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { normalize } from '@/theme/sizes';
import { AppTouchable } from '../AppTouchable';
import { useBackPause } from './backPause';

const names = {
  back: 'back_text',
  home: 'bottom_tab_home',
  logout: 'quick_access_menu_logout_text',
  help: 'profile_check_contact_care',
} as const;

type Props = {
  kind: keyof typeof names;
  onPress: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
};

/** One picture of a header that can be pressed. The back arrow points to the start in both directions. */
export function HeaderButton({ kind, style, ...rest }: Props) {
  const once = useBackPause(rest.onPress);
  return (
    <AppTouchable
      accessibilityLabel={strings(names[kind])}
      hitSlop={8}
      {...rest}
      {...(kind === 'back' && once)}
      style={[styles.button, kind === 'back' && isRTL() && styles.mirrored, style]}
    />
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: normalize(10) },
  mirrored: { transform: [{ scaleX: -1 }] },
});
