import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { CLOSE_ICON_BACKGROUND_COLOR, COLOR_WHITE, SIM_ERROR_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';
import { AppTouchable } from './AppTouchable';

type Props = {
  text: string;
  /** An exclamation mark before the text. */
  hasMark?: boolean;
  /** Without it the cross is a mere sign. */
  onDismiss?: () => void;
  id?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  crossTestId?: string;
};

const Cross = images.svgImages.crossIcon;

export const ErrorBanner = ({ text, hasMark, onDismiss, id, style, testID, crossTestId }: Props) => (
  <View style={[styles.banner, style]}>
    {hasMark && (
      <AppText aria-hidden style={styles.mark}>
        !
      </AppText>
    )}
    <AppText id={id} accessibilityRole="alert" style={styles.text} testID={testID}>
      {text}
    </AppText>
    {onDismiss ? (
      <AppTouchable
        accessibilityLabel={strings('error_close')}
        hitSlop={10}
        style={styles.close}
        onPress={onDismiss}
        testID={crossTestId}
      >
        <Cross />
      </AppTouchable>
    ) : (
      <View style={styles.close}>
        <Cross />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    padding: normalize(14),
    borderRadius: 5,
    backgroundColor: SIM_ERROR_COLOR,
  },
  text: {
    flex: 1,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(14),
    color: COLOR_WHITE,
    textAlign: 'left',
  },
  mark: { fontFamily: Gilroy.Bold, fontSize: normalize(28), color: COLOR_WHITE },
  close: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: CLOSE_ICON_BACKGROUND_COLOR,
  },
});
