import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { zendeskOpenHelpCenter } from '@/services/helpCentre';
import { COLOR_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppTouchable } from '../AppTouchable';
import { HeaderButton } from './HeaderButton';

type Props = {
  size?: number;
  testId?: string;
  loginData?: object | null;
  /** What a drag of the screen does, for those who cannot drag. */
  onClose?: () => void;
};

const HelpIcon = images.svgImages.help;

/** The top of a screen that is shown as a sheet: a drag bar and the help button. */
export const ModalScreenHeader = ({ size = 45, testId, loginData, onClose }: Props) => (
  <View>
    <View style={[styles.bar, { width: normalize(size) }]} />
    {onClose && (
      <AppTouchable accessibilityLabel={strings('error_close')} style={styles.close} onPress={onClose} />
    )}
    <HeaderButton
      kind="help"
      onPress={() => zendeskOpenHelpCenter(loginData ?? {})}
      style={styles.help}
      {...setTestIdParams(testId)}
    >
      <HelpIcon color={COLOR_WHITE} />
    </HeaderButton>
  </View>
);

const styles = StyleSheet.create({
  // Lies over the bar, and reaches into the empty middle of the next row.
  close: { position: 'absolute', alignSelf: 'center', width: normalize(90), height: normalize(30) },
  bar: {
    alignSelf: 'center',
    height: normalize(6),
    borderRadius: normalize(3),
    backgroundColor: COLOR_WHITE,
  },
  help: { alignSelf: 'flex-end' },
});
