import { setToken } from '@/services/identity/tokens';
import { actionSignOut } from '@/services/state/signOut';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import {
  assetExchange,
  getAssetExchangeEligibility,
  getAssetExchangeParameters,
  getAssetExchangeTracking,
} from './assetExchange';

test('the next subscriber inherits only the parameters, and no late answer', async () => {
  setToken('token');
  const { dispatch, getState } = startStore(signedIn);
  const msisdn = '7701000001';
  servers.gateway = () => [200, { featureEnabled: true }];
  await Promise.all([
    getAssetExchangeParameters(),
    getAssetExchangeEligibility(msisdn),
    getAssetExchangeTracking(msisdn),
  ]);

  const late = assetExchange({ msisdn, dataCharge: 1, voiceGrant: 50 });
  dispatch(actionSignOut());
  await late;

  expect(getState().assetExchangeReducer).toMatchObject({
    assetExchangeParameters: { featureEnabled: true },
    assetExchangeEligibility: null,
    assetExchangeTracking: null,
    assetExchangeRequest: null,
    assetExchangeLoading: false,
  });
});
