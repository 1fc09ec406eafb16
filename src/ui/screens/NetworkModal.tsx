import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { checkConnection } from '@/services/device/network';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Dialog } from '../dialogs/Dialog';
import { Trouble } from './Trouble';

type Props = {
  showModal: boolean;
  /** The caller hides the dialog. */
  onTryAgain?: () => void;
  /** Another try is made only with a network. */
  needsNetwork?: boolean;
  errorTitle?: string;
  errorMsg?: string;
};

/** Covers the whole app while it cannot reach its servers. */
export function NetworkModal({ showModal, onTryAgain, needsNetwork = true, errorTitle, errorMsg }: Props) {
  const [isTrying, setIsTrying] = useState(false);
  const tryAgain = async () => {
    setIsTrying(true);
    const isWorthIt = !needsNetwork || (await checkConnection());
    setIsTrying(false);
    if (isWorthIt) onTryAgain?.();
  };

  const title = errorTitle || strings('network_error_title');

  return (
    <Dialog
      kind={errorTitle ? 'trouble' : 'offline'}
      animationType="fade"
      ground={COLOR_TIME_SLOT}
      name={title}
      visible={showModal}
      testID="modal"
    >
      <View style={styles.page}>
        <Trouble
          title={title}
          message={errorMsg || strings('network_error_message')}
          messageStyle={styles.message}
          isTrying={isTrying}
          onTryAgain={tryAgain}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: COLOR_TIME_SLOT },
  message: { marginTop: normalize(10), marginHorizontal: normalize(40) },
});
