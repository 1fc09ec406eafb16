import type { UserSession } from '@/features/newLine/state/userSession';
import type { RestoredNavigationState } from '@/features/session/state/restoreNavigation';
import type { Navigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { startStore } from '@/testing/startStore';
import { handleSessionData } from './afterSignIn';

test('a newcomer who signs in goes on with his journey, in the city of his order', async () => {
  startStore();
  const session: UserSession = {
    currentStage: 'SELECT_DELIVERY_TYPE',
    journeyType: 'JOIN_QELO',
    userDetails: { user: 'user-1', phoneNo: '7701234567' },
    cityDTO: { name: 'Erbil', latitude: 36.19, longitude: 44.01 },
  };
  const { routes } = await new Promise<RestoredNavigationState>((reset, stuck) =>
    handleSessionData({ reset } as unknown as Navigation, session, () => stuck(new Error('stuck'))),
  );
  expect(routes.map(({ name }) => name)).toEqual([
    'ONBORDING_HOME_ROUTE_REVAMP',
    'MSISDN_PLAN_SELECTION',
    'DELIVERY_SELECT',
  ]);
  expect(getState().cityReducer.selectedCity).toEqual(session.cityDTO);
});

test.each(['ACTIVATED', 'SIM_SWAP', 'KYC_FAILED_SIM_SWAP'])(
  'whoever has a line comes home, however old his journey is: %s',
  activationStatus => {
    startStore();
    const userDetails = { user: 'user-1', userRegistrationStage: 'OTP_VERIFIED', activationStatus };
    const session = { currentStage: 'PAYMENT_ACKNOWLEDGE', journeyType: 'JOIN_QELO', userDetails } as const;
    handleSessionData({} as Navigation, session, () => {});
    expect(getState().navigationReducer.navigationState).toBe(NAVIGATION_LOGGED_IN_STATE);
  },
);
