import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isConnected } from '@/services/device/network';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { AppText } from '../AppText';

type NetworkModalProps = {
  showModal: boolean;
  onTryAgain?: () => void;
  errorTitle?: string;
  errorMsg?: string;
};

export const NetworkModal = ({ showModal, onTryAgain, errorTitle, errorMsg }: NetworkModalProps) => (
  <Modal visible={showModal} animationType="fade">
    <View style={styles.page}>
      <AppText>{errorTitle || strings('network_error_title')}</AppText>
      <AppText>{errorMsg || strings('network_error_message')}</AppText>
      <Pressable style={styles.button} onPress={async () => (await isConnected()) && onTryAgain?.()}>
        <AppText style={styles.text}>{strings('try_again')}</AppText>
      </Pressable>
    </View>
  </Modal>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: COLOR_WHITE },
  button: { padding: 14, borderRadius: 24, backgroundColor: VIOLET_COLOR },
  text: { color: COLOR_WHITE },
});
