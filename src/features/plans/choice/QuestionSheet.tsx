import { type ReactNode, type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { useJoinedRef } from '@/ui/useJoinedRef';

type Props = {
  ref?: Ref<SheetHandle>;
  name: string;
  children: ReactNode;
  confirm: { text: string; testID: string };
  cancel: { text: string; testID: string; textTestID: string };
  onConfirm: () => void;
  onClose?: () => void;
};

/** A question before an order. Both answers close it. */
export function QuestionSheet({ ref, children, confirm, cancel, onConfirm, ...rest }: Props) {
  const sheet = useRef<SheetHandle>(null);
  const joinedRef = useJoinedRef<SheetHandle>(handle => {
    sheet.current = handle;
  }, ref);
  const close = () => sheet.current?.close();
  const agree = () => {
    close();
    onConfirm();
  };
  return (
    <BottomSheet ref={joinedRef} {...rest}>
      <View style={styles.texts}>{children}</View>
      <SheetButton {...confirm} onPress={agree} />
      <SheetLink {...cancel} style={styles.cancel} onPress={close} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  texts: { gap: normalize(12), marginTop: normalize(15) },
  cancel: { paddingTop: 0, paddingBottom: normalize(30) },
});
