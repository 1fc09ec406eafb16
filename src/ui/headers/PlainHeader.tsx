import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import type { Navigation } from './headerActions';
import { HeaderButton } from './HeaderButton';

type Props = {
  navigation: Navigation;
  backVisible?: boolean;
  onBackPress?: () => void;
  showLoader?: boolean;
};

const BackArrow = images.svgImages.blackBack;

/** The white row over web pages and payment screens. */
export function Header({
  navigation,
  backVisible = true,
  onBackPress = () => navigation.goBack(),
  showLoader = false,
}: Props) {
  return (
    <View style={styles.bar}>
      {backVisible && (
        <HeaderButton kind="back" onPress={onBackPress}>
          <BackArrow />
        </HeaderButton>
      )}
      <View style={styles.space} />
      {showLoader && <ActivityIndicator size="small" style={styles.spinner} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(40),
    backgroundColor: COLOR_WHITE,
  },
  space: { flex: 1 },
  spinner: { width: normalize(50), height: '100%' },
});
