import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT, COLOR_WHITE } from '@/theme/colors';
import { alertFailure } from '@/ui/alertFailure';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/PlainHeader';
import {
  actionCreditCardInitiatePayAndroidError,
  actionCreditCardInitiatePayAndroidSuccess,
} from '../state/cards';
import { IssuerPage } from './IssuerPage';
import { usePageEnd } from './usePageEnd';

/** The bank's page on Android. */
export function CustomWebview({ navigation, route }: ScreenProps<'CustomWebview'>) {
  const end = usePageEnd({ holdsPromoCode: true });
  const conclude = (isPassed: boolean) => {
    const verdict = isPassed
      ? actionCreditCardInitiatePayAndroidSuccess
      : actionCreditCardInitiatePayAndroidError;
    end(isPassed, () => dispatchAction(verdict()));
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <Header navigation={navigation} />
      <IssuerPage
        html={route.params?.webviewUrl ?? ''}
        onVerdict={conclude}
        onError={() => end(false, alertFailure)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLOR_WHITE } });
