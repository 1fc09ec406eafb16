import { act, render } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Provider } from 'react-redux';
import { navigationRef } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP, QELO_SIM_WELCOME_SCREEN } from '@/services/routes';
import '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { AppContainer } from './AppContainer';
import { showStartUp } from './startUp/view';

test('a saved journey that comes while the screens are being drawn is shown', async () => {
  jest.useFakeTimers();
  const routes = [ONBORDING_HOME_ROUTE_REVAMP, QELO_SIM_WELCOME_SCREEN].map(name => ({ name, params: {} }));
  /** Between the drawing and its effects the screens are there, but hear nothing yet. */
  const Answer = () => {
    useLayoutEffect(() => showStartUp({ restored: { index: 1, routes, type: 'stack' } }), []);
    return null;
  };
  showStartUp({ isReady: true });
  render(
    <Provider store={startStore()}>
      <AppContainer />
      <Answer />
    </Provider>,
  );
  await act(async () => {});
  expect(navigationRef.getCurrentRoute()?.name).toBe(QELO_SIM_WELCOME_SCREEN);
});
