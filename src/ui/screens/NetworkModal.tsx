import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { isConnectedAgain } from '@/services/device/network';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Dialog } from '../dialogs/Dialog';
import { Trouble, troublePicture } from './Trouble';

type Props = {
  showModal: boolean;
  /** Called only while the device is connected. The caller hides the dialog. */
  onTryAgain?: () => void;
  errorTitle?: string;
  errorMsg?: string;
};

/** Covers the whole app while it cannot reach its servers. */
export function NetworkModal({ showModal, onTryAgain, errorTitle, errorMsg }: Props) {
  const tryAgain = async () => {
    if (await isConnectedAgain()) onTryAgain?.();
  };

  const title = errorTitle || strings('network_error_title');

  return (
    <>
      {/* A browser loads a picture when it is first drawn: without a connection that is too late. */}
      <Image source={troublePicture} aria-hidden style={styles.loadedAhead} />
      <Dialog kind={errorTitle ? 'trouble' : 'offline'} animationType="fade" name={title} visible={showModal} testID="modal">
        <View style={styles.page}>
          <Trouble
            title={title}
            message={errorMsg || strings('network_error_message')}
            messageStyle={styles.message}
            onTryAgain={tryAgain}
          />
        </View>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  loadedAhead: { position: 'absolute', width: 0, height: 0 },
  page: { flex: 1, alignItems: 'center', backgroundColor: COLOR_TIME_SLOT },
  message: { marginTop: normalize(10), marginHorizontal: normalize(40) },
});
