import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { isIos } from '@/services/device/platform';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CardSheet } from './CardSheet';
import { SheetText } from './parts';
import type { SheetHandle } from './Sheet';

type Props = { ref?: Ref<SheetHandle>; message?: string; onClose?: () => void };

const { AddcardError } = images.svgImages.paymentSettings;

export const CardErrorBottomSheet = ({ message, ...sheet }: Props) => (
  <CardSheet {...sheet} name={message} height={normalize(260)} cardStyle={styles.card}>
    <AddcardError width={normalize(68)} height={normalize(68)} />
    <SheetText style={styles.message} testID="AddCardErrorMsgID">
      {message}
    </SheetText>
  </CardSheet>
);

const styles = StyleSheet.create({
  card: { minHeight: normalize(isIos ? 220 : 225), paddingHorizontal: normalize(30) },
  message: { marginTop: normalize(20) },
});
