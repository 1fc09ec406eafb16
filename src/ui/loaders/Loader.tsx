import { useIsFocused } from '@react-navigation/native';
import { ActivityIndicator, Modal, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { AppText } from '../AppText';
import { spokenWait } from './spokenWait';

type Props = { loading?: boolean; message?: string; modalBg?: StyleProp<ViewStyle> };

/** Covers its screen while it waits for the server. A screen that another one covers shows none. */
export function Loader({ loading = false, message, modalBg }: Props) {
  const text = message || strings('loader_loading_message');
  const isFocused = useIsFocused();
  if (!isFocused) return null;
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={loading}
      onRequestClose={() => {}}
    >
      <View style={[styles.backdrop, modalBg]}>
        <View {...spokenWait(text)} style={styles.box}>
          <ActivityIndicator size="large" color="#000" />
          <AppText style={styles.message}>{text}</AppText>
        </View>
      </View>
    </Modal>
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
  message: { textAlign: 'center' },
});
