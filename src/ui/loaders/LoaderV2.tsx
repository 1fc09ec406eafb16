import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Dialog, EvenIfCovered } from '../dialogs/Dialog';
import { DotRow } from './DotRow';
import { spokenWait } from './spokenWait';

type Props = { loading?: boolean; message?: string; modalBg?: StyleProp<ViewStyle> };

/** The dark waiting layer of the newer screens. It shows whether or not its screen is in front. */
export function LoaderV2({ loading = false, message = strings('loader_loading_message'), modalBg }: Props) {
  return (
    <EvenIfCovered>
      <Dialog kind="loader" name={message} visible={loading}>
        <WaitingLayer message={message} modalBg={modalBg} />
      </Dialog>
    </EvenIfCovered>
  );
}

/** The look of `LoaderV2` without its dialog, for a wait that the user may leave. */
export const WaitingLayer = ({
  message = strings('loader_loading_message'),
  modalBg,
}: Omit<Props, 'loading'>) => (
  <View style={[styles.backdrop, modalBg]}>
    <View {...spokenWait(message)} style={styles.box}>
      <DotRow size={15} color="white" />
      <AppText style={styles.message}>{message}</AppText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000b0' },
  box: { width: '90%', height: 100, alignItems: 'center', justifyContent: 'center' },
  message: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(25),
    color: 'white',
    textAlign: 'center',
    userSelect: 'none',
  },
});
