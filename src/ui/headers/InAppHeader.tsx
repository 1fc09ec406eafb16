import { StyleSheet, View } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { HOME_ROUTE } from '@/services/routes';
import { COLOR_TIME_SLOT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { openHelpCentre } from './headerActions';
import { HeaderButton } from './HeaderButton';
import { HeaderTitle } from './HeaderTitle';
import type { TitledHeaderProps } from './JourneyBar';

type Props = TitledHeaderProps & {
  helpVisible?: boolean;
  /** The low bar with a rounded corner; false gives a higher one. */
  isCurved?: boolean;
  /** Squares the corner of the higher bar. */
  isDelivery?: boolean;
};

const { back: BackArrow, homeIcon: HomeIcon, help: HelpIcon } = images.svgImages;

/** The violet bar of the signed-in screens. */
export function Header({
  navigation,
  content = '',
  headerTextStyle,
  backVisible = true,
  onBackPress = () => navigation.goBack(),
  homeVisible = true,
  helpVisible = false,
  isCurved = true,
  isDelivery = false,
}: Props) {
  return (
    <View style={styles.band}>
      <View style={[styles.bar, !isCurved && styles.highBar, !isCurved && isDelivery && styles.squareBar]}>
        {backVisible && (
          <HeaderButton kind="back" onPress={onBackPress} testID="backButton">
            <BackArrow />
          </HeaderButton>
        )}
        <HeaderTitle
          style={[styles.title, isAppLangKurdish() && styles.kurdishTitle, headerTextStyle]}
          testID="inAppHeaderTitle"
        >
          {content}
        </HeaderTitle>
        {backVisible && !homeVisible && !helpVisible && <View style={styles.counterweight} />}
        {homeVisible && (
          <HeaderButton kind="home" onPress={() => navigation.navigate(HOME_ROUTE)} testID="homeButton">
            <HomeIcon />
          </HeaderButton>
        )}
        {helpVisible && (
          <HeaderButton kind="help" onPress={openHelpCentre} testID="helpButton">
            <HelpIcon color={COLOR_WHITE} />
          </HeaderButton>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { backgroundColor: COLOR_TIME_SLOT },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(37),
    paddingHorizontal: normalize(10),
    borderBottomStartRadius: normalize(30),
    backgroundColor: VIOLET_COLOR,
  },
  highBar: { height: normalize(65), borderBottomStartRadius: normalize(40) },
  squareBar: { borderBottomStartRadius: 0 },
  // As wide as the back arrow, so that the title stands in the middle.
  counterweight: { width: 24, marginHorizontal: normalize(10) },
  title: { fontSize: normalize(18) },
  kurdishTitle: { fontSize: normalize(14) },
});
