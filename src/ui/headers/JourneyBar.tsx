import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { HomeIcon } from '../icons';
import { forgetAccountDraft, type Navigation, resetToOnboardingHome } from './headerActions';
import { HeaderButton } from './HeaderButton';
import { HeaderTitle } from './HeaderTitle';

/** What every header with a title takes. */
export type TitledHeaderProps = {
  navigation: Navigation;
  content?: string;
  headerTextStyle?: StyleProp<TextStyle>;
  backVisible?: boolean;
  onBackPress?: () => void;
  homeVisible?: boolean;
};

export type JourneyBarProps = TitledHeaderProps & {
  backIconStyle?: StyleProp<ViewStyle>;
  iconSize?: number;
  /** Shows the logout icon to everybody. */
  showLogoutProps?: boolean;
  careVisible?: boolean;
  helpIconStyle?: StyleProp<ViewStyle>;
  rootViewStyle?: StyleProp<ViewStyle>;
};

type Control = { picture: ReactNode; onPress: () => void; testID?: string };
type Props = JourneyBarProps &
  Record<'back' | 'logout' | 'help', Control> & { look: ViewStyle; maySignOut: boolean };

/** The row of the two headers outside the signed-in app. Each brings its look and what its buttons do. */
export function JourneyBar({
  navigation,
  back,
  logout,
  help,
  backVisible = true,
  iconSize = 24,
  ...props
}: Props) {
  const goHome = () => {
    resetToOnboardingHome(navigation);
    forgetAccountDraft();
  };

  return (
    <View style={[styles.bar, props.look, props.rootViewStyle]}>
      {backVisible && (
        <HeaderButton kind="back" onPress={back.onPress} style={props.backIconStyle} testID={back.testID}>
          {back.picture}
        </HeaderButton>
      )}
      <HeaderTitle style={props.headerTextStyle}>{props.content}</HeaderTitle>
      {props.homeVisible && (
        <HeaderButton kind="home" onPress={goHome}>
          <HomeIcon size={iconSize} color={COLOR_WHITE} />
        </HeaderButton>
      )}
      {(props.showLogoutProps || props.maySignOut) && (
        <HeaderButton kind="logout" onPress={logout.onPress}>
          {logout.picture}
        </HeaderButton>
      )}
      {props.careVisible && (
        <HeaderButton kind="help" onPress={help.onPress} testID="homeHelpIconId">
          {help.picture}
        </HeaderButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', paddingHorizontal: normalize(10) },
});
