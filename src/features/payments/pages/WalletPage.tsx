import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { KIVO_WALLET_REDIRECT_URL } from '@/services/constants/products';
import { getUrlParams } from '@/services/format/texts';
import type { ScreenProps } from '@/services/navigation';
import { WALLET_PAYMENT } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_WHITE } from '@/theme/colors';
import { Header } from '@/ui/headers/PlainHeader';
import { Loader } from '@/ui/loaders/Loader';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { WebPage } from '@/ui/WebPage';
import type { LoadError } from '@/ui/WebPage/types';
import type { WalletPageRoute } from '../state/pageVisit';
import { actionWalletPaymentError, actionWalletPaymentSuccess } from '../state/wallet';
import { usePageEnd } from './usePageEnd';
import { useWalletLoads } from './useWalletLoads';

/** The wallet's own page, for a new line and for a top-up. It is left at the return address, which is never loaded. */
export function WalletPage({ navigation, route }: ScreenProps<WalletPageRoute>) {
  const address = route.params?.webviewUrl ?? '';
  const isCheckout = route.name === WALLET_PAYMENT;
  const { isLoading, mayHavePaid, loadEvents } = useWalletLoads();
  const end = usePageEnd({
    holdsPromoCode: isCheckout,
    onLeft: () => {
      if (mayHavePaid()) dispatchAction(actionWalletPaymentError({ isInDoubt: true }));
      return mayHavePaid();
    },
  });

  const shouldLoad = (next: string) => {
    const isReturn = next.startsWith(KIVO_WALLET_REDIRECT_URL);
    if (isReturn) end(true, () => dispatchAction(actionWalletPaymentSuccess(next)));
    return !isReturn;
  };

  const fail = (error: LoadError) =>
    end(mayHavePaid(), () => {
      // The rest of an address can hold the token.
      const [url] = error.url.split(/[?#]/);
      dispatchAction(actionWalletPaymentError({ ...error, url, isInDoubt: mayHavePaid() }));
      trackEvent(strings('event_movra_webview_error'), { transactionID: getUrlParams(address).id, url });
    });

  const Waiting = isCheckout ? LoaderV2 : Loader;
  return (
    <View style={styles.screen}>
      <Header navigation={navigation} />
      <WebPage {...loadEvents} url={address} shouldLoad={shouldLoad} onError={fail} />
      <Waiting loading={isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLOR_WHITE } });
