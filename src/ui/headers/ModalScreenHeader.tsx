import { StyleSheet, View } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { zendeskOpenHelpCenter } from '@/services/helpCentre';
import { COLOR_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { HeaderButton } from './HeaderButton';

type Props = { size?: number; testId?: string; loginData?: object | null };

const HelpIcon = images.svgImages.help;

/** The top of a screen that is shown as a sheet: a drag bar and the help button. */
export const ModalScreenHeader = ({ size = 45, testId, loginData }: Props) => (
  <View>
    <View style={[styles.bar, { width: normalize(size) }]} />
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
  bar: {
    alignSelf: 'center',
    height: normalize(6),
    borderRadius: normalize(3),
    backgroundColor: COLOR_WHITE,
  },
  help: { alignSelf: 'flex-end' },
});
