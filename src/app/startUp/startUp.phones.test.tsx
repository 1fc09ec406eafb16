import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { USER_CLIENT } from '@/services/endpoints';
import { keepTokens } from '@/services/identity/tokens';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { servers, tokensFor } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { AppContainer } from '../AppContainer';
import { getReady } from './startUp';

const aSecond = () => new Promise(resolve => setTimeout(resolve, 1000));

test('with each call taking a second, the balance is there after three of them', async () => {
  jest.useFakeTimers();
  const line = { phoneNo: '7701000001', languageCode: 'en' };
  const store = startStore({
    ...signedIn,
    navigationReducer: { navigationState: NAVIGATION_LOGGED_IN_STATE },
    profileReducer: { profile: line },
  });
  keepTokens(tokensFor(USER_CLIENT));
  servers.identity = () => aSecond().then(() => [200, tokensFor(USER_CLIENT)]);
  servers.gateway = () => aSecond().then(() => [200, { ...line, status: 'active', availableAmount: 12_500 }]);

  getReady();
  render(
    <Provider store={store}>
      <AppContainer />
    </Provider>,
  );
  for (let call = 0; call < 3; call += 1) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText(/12,500/)).toBeOnTheScreen();
  expect(servers.calls.filter(({ address }) => address.includes('/securekey'))).toHaveLength(1);
});
