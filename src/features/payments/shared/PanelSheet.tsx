import { StyleSheet, View } from 'react-native';
import { COLOR_BOTTOM_SHEET_HANDLE, COLOR_BOTTOMSHEET } from '@/theme/colors';
import { screenHeight } from '@/ui/screenHeight';
import { Sheet, type SheetProps } from '@/ui/sheets/Sheet';

/** A grey panel that leaves the screen above it undimmed. */
export const PanelSheet = ({ heightRatio, children, ...sheet }: SheetProps & { heightRatio: number }) => (
  <Sheet
    {...sheet}
    height={screenHeight() * heightRatio}
    openDuration={250}
    animationType="slide"
    customStyles={look}
  >
    {!sheet.closeOnDragDown && <View style={look.draggableIcon} />}
    <View style={look.content}>{children}</View>
  </Sheet>
);

const look = StyleSheet.create({
  container: { borderTopStartRadius: 24, borderTopEndRadius: 24, backgroundColor: COLOR_BOTTOMSHEET },
  wrapper: { backgroundColor: 'transparent' },
  draggableIcon: {
    alignSelf: 'center',
    width: 60,
    height: 5,
    margin: 10,
    borderRadius: 3,
    backgroundColor: COLOR_BOTTOM_SHEET_HANDLE,
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, paddingHorizontal: 24 },
});
