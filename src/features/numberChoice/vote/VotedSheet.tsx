import type { RefObject } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetButton, SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';

const { thumbsUp: ThumbsUp } = extraImages;

type Props = { ref: RefObject<SheetHandle | null>; onClose: () => void };

export const VotedSheet = ({ ref, onClose }: Props) => (
  <CardSheet ref={ref} name={strings('voted_successfully')} height={normalize(385)} onClose={onClose}>
    <ThumbsUp width={normalize(143)} height={normalize(123)} />
    <SheetText style={styles.text} testID="votedSuccessfullyId">
      {strings('voted_successfully')}
    </SheetText>
    <SheetButton
      text={strings('continue')}
      onPress={() => ref.current?.close()}
      style={styles.button}
      testID="votedSuccessfullyIdOK"
    />
  </CardSheet>
);

const styles = StyleSheet.create({
  text: { marginTop: 16, fontSize: normalize(16) },
  button: { marginTop: 20, marginBottom: 0 },
});
