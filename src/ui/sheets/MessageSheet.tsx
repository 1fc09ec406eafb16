import type { Ref } from 'react';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from './BottomSheet';
import { SheetText } from './parts';
import type { SheetHandle } from './Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  picture: ImageSourcePropType;
  pictureSize: number;
  message?: string;
  messageTestId: string;
  onClose?: () => void;
};

/** A picture over one message. */
export function MessageSheet({ ref, picture, pictureSize, message, messageTestId, onClose }: Props) {
  return (
    <BottomSheet ref={ref} name={message} onClose={onClose}>
      <Image
        source={picture}
        style={[styles.picture, { width: pictureSize, height: pictureSize }]}
        resizeMode="contain"
      />
      <SheetText style={styles.message} testID={messageTestId}>
        {message}
      </SheetText>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginTop: normalize(15), marginBottom: normalize(30) },
  message: { marginBottom: normalize(45) },
});
