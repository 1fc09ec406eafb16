import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLOR_BOTTOM_SHEET_HANDLE, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { ConfettiRBSheet } from './ConfettiRBSheet';
import { BACKDROP, type SheetStyles, withOwnStyles } from './looks';

export type CardSheetProps = Omit<ComponentProps<typeof ConfettiRBSheet>, 'customStyles'> &
  SheetStyles & { cardStyle?: StyleProp<ViewStyle> };

/**
 * The sheet itself is invisible: its content stands on a white card with a handle bar of its own.
 * The card stands near the foot of the window however long its texts are, and `height` is only how far it slides.
 */
export const CardSheet = ({ cardStyle, children, ...sheet }: CardSheetProps) => (
  <ConfettiRBSheet
    openDuration={250}
    animationType="fade"
    closeOnDragDown
    {...sheet}
    customStyles={withOwnStyles(look, sheet)}
  >
    <View style={[styles.card, cardStyle]}>
      <View style={styles.handle} />
      {children}
    </View>
  </ConfettiRBSheet>
);

const look = StyleSheet.create({
  // Above a keyboard the picture gives way, not the field and the button.
  container: { height: 'auto', justifyContent: 'flex-end', borderRadius: 20, backgroundColor: 'transparent' },
  wrapper: BACKDROP,
  draggableIcon: { backgroundColor: 'transparent' },
});

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    marginHorizontal: normalize(10),
    marginBottom: normalize(15),
    paddingVertical: normalize(17),
    paddingHorizontal: normalize(20),
    borderRadius: normalize(20),
    backgroundColor: COLOR_WHITE,
  },
  handle: {
    width: normalize(60),
    height: 5,
    marginBottom: '9%',
    borderRadius: normalize(28),
    backgroundColor: COLOR_BOTTOM_SHEET_HANDLE,
  },
});
