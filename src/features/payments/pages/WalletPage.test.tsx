import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { Provider } from 'react-redux';
import { setToken } from '@/services/identity/tokens';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { AppText } from '@/ui/AppText';
import { usePayingScreen } from '../shared/usePayingScreen';
import { readOpenPayments } from '../state/unconfirmed';
import { payByWallet } from '../state/walletChain';
import { WalletPage } from './WalletPage';

// The pages slide in and out, beside other checks.
configure({ asyncUtilTimeout: 10_000 });

const { Navigator, Screen } = createStackNavigator<any>();

const order = {
  page: 'WALLET_PAYMENT',
  orderNumber: 'N-1',
  start: { amount: 5000, msisdn: '7701000001', orderId: 1, userId: 'user' },
  confirmation: { amount: 5000 },
} as const;

type PageEvent = 'loadStart' | 'loadEnd' | 'error';

test.each<[string, PageEvent[], isLeft: boolean, isInDoubt: true | undefined]>([
  ['its first page fails', ['loadStart', 'error'], false, undefined],
  ['the user leaves it as he found it', ['loadStart', 'loadEnd'], true, undefined],
  ['it breaks off while it answers him', ['loadStart', 'loadEnd', 'loadStart', 'error'], false, true],
  ['he leaves it while it hangs', ['loadStart', 'loadEnd', 'loadStart'], true, true],
])("the wallet's page leaves a payment in doubt, or not: %s", async (_, events, isLeft, isInDoubt) => {
  setToken('token');
  AppStorage.setUserId('user');
  servers.gateway = () => [201, { transactionId: 't', orderId: 1, serviceType: 'WALLET' }];
  servers.calls = [];
  const cart = { ...signedIn, checkoutSummaryReducer: { response: { cartDTO: { couponCode: 'SAVE20' } } } };
  const onEnd = jest.fn();
  const navigation = createNavigationContainerRef();
  function Payer() {
    const payingScreen = usePayingScreen();
    return <AppText onPress={() => payByWallet(order, payingScreen).then(onEnd)}>Pay</AppText>;
  }
  render(
    <Provider store={startStore(cart)}>
      <NavigationContainer ref={navigation}>
        <Navigator>
          <Screen name="PAYMENT_OPTIONS" component={Payer} />
          <Screen name="WALLET_PAYMENT" component={WalletPage as any} />
        </Navigator>
      </NavigationContainer>
    </Provider>,
  );

  fireEvent.press(screen.getByText('Pay'));
  const page = await waitFor(() => screen.UNSAFE_getByType(WebView));
  for (const name of events)
    fireEvent(page, name, { nativeEvent: { url: 'https://wallet.example/', loading: true } });
  if (isLeft) act(() => navigation.goBack());

  await waitFor(() => expect(onEnd).toHaveBeenCalled());
  expect(onEnd.mock.calls[0][0].error.isInDoubt).toBe(isInDoubt);
  expect(await readOpenPayments()).toHaveLength(isInDoubt ? 1 : 0);
  // What may have paid keeps the promo code, without which the order would cost more.
  await waitFor(() => expect(screen.UNSAFE_queryByType(WebView)).toBeNull());
  const released = () => servers.calls.filter(({ address }) => address.includes('/promotion/cancel'));
  await waitFor(() => expect(released()).toHaveLength(isInDoubt ? 0 : 1));
});
