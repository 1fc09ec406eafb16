import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { Provider } from 'react-redux';
import { isIos } from '@/services/device/platform';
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

/**
 * How each phone tells of a load. Android says "start" only when the answer is there, and "end" before each error.
 * Its progress never falls while a page is half there, not even when the user sends something from it.
 */
const TOLD = isIos
  ? { start: ['loadStart'], half: [], startFromHalf: ['loadStart'], end: ['loadEnd'], error: ['error'] }
  : {
      start: [0.1],
      half: ['loadStart', 0.5],
      startFromHalf: [],
      end: ['loadStart', 1, 'loadEnd'],
      error: ['loadEnd', 'error'],
    };

type Step = keyof typeof TOLD | 'eightSeconds' | 'errorPage' | 'otherApp' | 'killed';

function happen(step: Step) {
  const page = screen.UNSAFE_getByType(WebView);
  if (step === 'eightSeconds') return act(() => jest.advanceTimersByTime(8000));
  // Both phones tell of its status before they tell that it has loaded.
  if (step === 'errorPage') return fireEvent(page, 'httpError', { nativeEvent: { statusCode: 502 } });
  if (step === 'otherApp') return act(() => page.props.onShouldStartLoadWithRequest({ url: 'movra://pay' }));
  if (step === 'killed') return fireEvent(page, isIos ? 'contentProcessDidTerminate' : 'renderProcessGone');
  for (const event of TOLD[step]) {
    const nativeEvent = { url: 'https://wallet.example/', loading: true, progress: event };
    fireEvent(page, typeof event === 'number' ? 'loadProgress' : event, { nativeEvent });
  }
}

test.each<[string, Step[], isLeft: boolean, isInDoubt: true | undefined]>([
  ['its first page fails', ['start', 'error'], false, undefined],
  ['the user leaves it as he found it', ['start', 'end'], true, undefined],
  ['it breaks off while it answers him', ['start', 'end', 'start', 'error'], false, true],
  ['he leaves it while it hangs', ['start', 'end', 'start'], true, true],
  [
    'he answers before all of it is there',
    ['start', 'half', 'eightSeconds', 'startFromHalf', 'error'],
    false,
    true,
  ],
  ['he leaves it because nothing comes', ['start', 'eightSeconds'], true, undefined],
  [
    "he leaves it after a visit to the wallet's own app",
    ['start', 'end', 'otherApp', 'start', 'end'],
    true,
    true,
  ],
  ['the phone ends it', ['start', 'end', 'killed'], false, true],
  ['it answers him with an error page', ['start', 'end', 'start', 'errorPage', 'end'], true, true],
  ['all that ever comes is an error page', ['start', 'eightSeconds', 'errorPage', 'end'], true, undefined],
])("the wallet's page leaves a payment in doubt, or not: %s", async (_, steps, isLeft, isInDoubt) => {
  jest.useFakeTimers();
  jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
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
  await waitFor(() => screen.UNSAFE_getByType(WebView));
  for (const step of steps) await happen(step);
  if (isLeft) act(() => navigation.goBack());

  await waitFor(() => expect(onEnd).toHaveBeenCalled());
  expect(onEnd.mock.calls[0][0].error.isInDoubt).toBe(isInDoubt);
  expect(await readOpenPayments()).toHaveLength(isInDoubt ? 1 : 0);
  // What may have paid keeps the promo code, without which the order would cost more.
  await waitFor(() => expect(screen.UNSAFE_queryByType(WebView)).toBeNull());
  const released = () => servers.calls.filter(({ address }) => address.includes('/promotion/cancel'));
  await waitFor(() => expect(released()).toHaveLength(isInDoubt ? 0 : 1));
});
