import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { AppText } from '../AppText';
import { Dialog } from '../dialogs/Dialog';
import { spokenWait } from './spokenWait';

type Props = { loading?: boolean; message?: string; modalBg?: StyleProp<ViewStyle> };

/** Covers its screen while it waits for the server. A screen that another one covers shows none. */
export function Loader({ loading = false, message, modalBg }: Props) {
  const text = message || strings('loader_loading_message');
  return (
    <Dialog kind="loader" name={text} visible={loading}>
      <View style={[styles.backdrop, modalBg]}>
        <View {...spokenWait(text)} style={styles.box}>
          <ActivityIndicator size="large" color="#000" />
          <AppText style={styles.message}>{text}</AppText>
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000040' },
  box: {
    width: 130,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#FFFFFF',
  },
  // In a browser, the second click of a double one would mark a word.
  message: { fontFamily: Gilroy.Medium, textAlign: 'center', userSelect: 'none' },
});
