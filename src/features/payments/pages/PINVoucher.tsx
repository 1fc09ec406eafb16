import { StyleSheet, View } from 'react-native';
import { reloadLine } from '@/features/line/state/reloadLine';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnMount } from '@/ui/hooks/timing';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { WebPage } from '@/ui/WebPage';

/** A partner's voucher shop. The app does not learn what was bought there, so it reads the catalogue anew. */
export function PINVoucher({ navigation, route }: ScreenProps<'PIN_VOUCHERS'>) {
  useBackKey(navigation.goBack);
  useOnMount(() => {
    // A sign-out removes the screen too.
    return () => {
      if (getState().authReducer.loginData) reloadLine();
    };
  });

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar bottomSafeAreaColor={COLOR_BLACK} />
      <Header
        navigation={navigation}
        content={strings('vouchers')}
        homeVisible={false}
        helpVisible
        isCurved={false}
      />
      <WebPage url={route.params?.url} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLOR_WHITE } });
