import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { enhance } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { Loader } from '@/ui/loaders/Loader';
import { SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { useRefresh } from './useRefresh';

const LineBarred = images.svgImages.lineBarred;

/** Where the activation of a line, or of a swapped SIM, comes to rest when it has gone wrong. */
export function ActivationError({
  navigation,
  route: { params = {} },
}: ScreenProps<'ACTIVATION_ERROR_SCREEN'>) {
  const { text, refresh, isBusy } = useRefresh(params);
  const Panel = params.isInAppp ? enhance : Fragment;
  useNoBackKey();

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar
        barStyle="light-content"
        backgroundColor={params.isInAppp ? VIOLET_COLOR : COLOR_TIME_SLOT}
      />
      {params.isInAppp ? (
        <Header
          navigation={navigation}
          homeVisible={false}
          helpVisible
          onBackPress={() => navigation.navigate(HOME_ROUTE)}
        />
      ) : (
        <LoginHeader navigation={navigation} backVisible={false} careVisible showLogoutProps />
      )}
      <Panel>
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <LineBarred />
          <SheetTitle role="heading">{strings('activation_error_not_eligible')}</SheetTitle>
          <SheetText aria-live="polite" style={styles.text} testID="activationErrorTextId">
            {text}
          </SheetText>
          <SheetLink
            text={strings('refresh')}
            style={styles.refresh}
            onPress={refresh}
            testID="activationErrorRefreshId"
          />
        </ScrollView>
      </Panel>
      <Loader loading={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLOR_TIME_SLOT },
  content: { alignItems: 'center', gap: normalize(20), padding: normalize(24), paddingTop: normalize(60) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  refresh: { paddingHorizontal: normalize(24) },
});
