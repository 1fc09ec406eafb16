import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { COLOR_BOTTOM_SHEET_HANDLE, COLOR_BOTTOM_SHEET_WRAPPER_BG, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Sheet, type SheetProps } from '@/ui/sheets/Sheet';

function useIsKeyboardShown() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => listeners.forEach(listener => listener.remove());
  }, []);
  return isShown;
}

/** A floating card with fields, which joins the keyboard at full width. */
export function TypingSheet({
  backdrop = COLOR_BOTTOM_SHEET_WRAPPER_BG,
  children,
  ...sheet
}: SheetProps & { backdrop?: string }) {
  const isKeyboardShown = useIsKeyboardShown();
  return (
    <Sheet
      openDuration={250}
      animationType="fade"
      dragFromTopOnly
      {...sheet}
      customStyles={{
        container: isKeyboardShown ? styles.joined : styles.floating,
        wrapper: { backgroundColor: backdrop },
        draggableIcon: styles.handle,
      }}
    >
      <View style={styles.content}>
        {!sheet.closeOnDragDown && <View style={[styles.handle, styles.stillHandle]} />}
        {children}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  joined: { backgroundColor: COLOR_WHITE },
  floating: {
    width: 'auto',
    marginHorizontal: normalize(10),
    marginBottom: normalize(10),
    borderRadius: normalize(20),
    backgroundColor: COLOR_WHITE,
  },
  content: { flex: 1, padding: normalize(17), paddingTop: normalize(10) },
  handle: { width: normalize(60), height: 5, borderRadius: 3, backgroundColor: COLOR_BOTTOM_SHEET_HANDLE },
  stillHandle: { alignSelf: 'center', marginBottom: normalize(16) },
});
