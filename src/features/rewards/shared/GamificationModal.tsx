import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, POPUP_TRANSLUCENT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Dialog } from '@/ui/dialogs/Dialog';
import { WaitingLayer } from '@/ui/loaders/LoaderV2';
import { tellsOfErrors, WebPage } from '@/ui/WebPage';
import { WindowInsets } from '@/ui/windowInsets';

/** The page leaves the game by going here. */
const WAY_BACK = /^https?:\/\/.*\/goBackToMobile$/;

type Props = {
  visible?: boolean;
  /** Empty while there is no game yet. */
  url: string;
  onClose: () => void;
};

/** The game, over the whole window. */
export const GamificationModal = ({ visible = true, url, onClose }: Props) => {
  const [isLoading, setIsLoading] = useState(true);
  const isWaiting = isLoading || !url;
  const { top, bottom } = use(WindowInsets);

  const endLoading = (address = '') => {
    setIsLoading(false);
    if (WAY_BACK.test(address)) onClose();
  };
  const tellError = ({ url: address }: { url: string }) => {
    if (WAY_BACK.test(address)) return;
    showAlert(strings('error_generic_message'), '', [{ text: strings('error_close'), onPress: onClose }]);
  };

  return (
    <Dialog name={strings('gamification_bottom_sheet_title')} visible={visible} onRequestClose={onClose}>
      <View style={[styles.page, { marginTop: top, marginBottom: bottom }]}>
        {Boolean(url) && (
          <WebPage
            url={url}
            isPrivate
            isEmbedded
            onLoadStart={() => setIsLoading(true)}
            onLoadEnd={endLoading}
            onError={tellError}
            onHttpError={tellError}
          />
        )}
        {isWaiting && <WaitingLayer modalBg={StyleSheet.absoluteFill} />}
        {/* A page that never comes, or an error page that nobody tells of, has no way back of its own. */}
        {(isWaiting || !tellsOfErrors) && (
          <AppTouchable {...setTestIdParams('GamificationCloseID')} style={styles.close} onPress={onClose}>
            <AppText style={styles.closeText}>{strings('error_close')}</AppText>
          </AppTouchable>
        )}
      </View>
    </Dialog>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  close: {
    position: 'absolute',
    top: 12,
    end: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: POPUP_TRANSLUCENT_COLOR,
  },
  closeText: { fontFamily: Gilroy.Semibold, fontSize: 14, color: COLOR_WHITE },
});
