import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';
import { LoginHeader } from '../headers/LoginHeader';
import { InAppPage } from './InAppPage';

type Props = {
  isInAppp?: boolean;
  title: string;
  onBackPress?: () => void;
  /** For a newcomer who has no other way out. */
  offersSignOut?: boolean;
  children: ReactNode;
};

/** The frame of an order's screens in the home tab. For a new line it has no title, and an arrow only if told. */
export function LightPage({ isInAppp, title, onBackPress, offersSignOut, children }: Props) {
  const navigation = useAppNavigation();
  return isInAppp ? (
    <InAppPage title={title} onBackPress={onBackPress}>
      {children}
    </InAppPage>
  ) : (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader
        navigation={navigation}
        onBackPress={onBackPress}
        backVisible={!!onBackPress}
        careVisible
        showLogoutProps={offersSignOut}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: COLOR_TIME_SLOT } });
