import AsyncStorage from '@react-native-async-storage/async-storage';
import { readArrived, readOpenPayments } from '@/features/payments/state/unconfirmed';
import { getOwnNumber } from '@/features/profile/state/profile';
import { getState } from '@/services/state/handle';
import { protectedStorage } from '@/services/storage/protected';

// What the first release leaves on a phone. Phones will still hold it, so nothing here is ever changed, only added to.
// When a field gets another name or meaning, the slice wants a step in rootReducer.ts.
const plain = {
  root: { languageCode: 'ar', defaultRTL: false, name: 'Arabic', isRTL: true },
  user_profile: {
    profile: {
      user: 'user-7701000030',
      emailId: 'hemn@example.com',
      phoneNo: '7701000030',
      activationStatus: 'ACTIVATED',
      loginProvider: '',
      firstName: 'Hemn',
      lastName: 'Salar',
      externalID: 'customer-7701000030',
      displayName: 'Hemn',
    },
    userReward: { isEligible: true },
    userAvatarImage: 'avatar',
  },
  navigation: { navigationState: 3 },
  cug: { firstTimeOpened: false, addFriendsPopupClosedCount: 1, promoModalClosedCount: 2 },
};
const payment = { userId: 'user-7701000030', begunAt: 1798389664582, orderNumber: '705014', amount: '5000' };
const secret = {
  auth: {
    isLoggedIn: true,
    loginData: {
      access_token: 'access',
      expires_in: 300,
      refresh_token: 'refresh',
      refresh_expires_in: 2592000,
      token_type: 'Bearer',
      scope: 'offline_access',
    },
    isLoading: true,
    isError: false,
    error: null,
    isKeycloakLogInLoading: false,
    keycloakRetryError: false,
    loginFailedAfterFiveAttempts: false,
  },
  'social-login': {
    isSocialSignupInProgress: false,
    socialSignupResponse: null,
    socialSignupError: null,
    isSocialLoginInProgress: false,
    socialLoginResponse: null,
    socialLoginError: null,
  },
  'unconfirmed-payment': {
    payments: [
      {
        ...payment,
        id: '7kgd4ZQV73u8jjlRv-_qn',
        proof: {
          amount: '5000',
          activated: true,
          msisdn: '7701000030',
          orderId: 5014,
          serviceType: 'WALLET',
          transactionId: '41bc4f4a',
          userId: 'hemn@example.com',
          token: 'paid-41bc4f4a',
          tax: 0,
          vendorId: 'Movra',
        },
      },
      { ...payment, id: 'arrived', hasArrived: true },
      { ...payment, id: 'past', isPast: true },
    ],
  },
};

const store = async (storage: Pick<typeof protectedStorage, 'setItem'>, slices: object) => {
  for (const [key, fields] of Object.entries(slices)) {
    const stored = Object.entries({ ...fields, _persist: { version: -1, rehydrated: true } });
    const texts = stored.map(([name, value]) => [name, JSON.stringify(value)]);
    await storage.setItem(`persist:${key}`, JSON.stringify(Object.fromEntries(texts)));
  }
};

test('an update keeps what the first release has stored', async () => {
  await store(AsyncStorage, plain);
  await store(protectedStorage, secret);
  await require('./store').storedSlicesAreRestored;

  const { appPersistReducer, navigationReducer, authReducer, profileReducer, cugReducer } = getState();
  expect([appPersistReducer.languageCode, navigationReducer.navigationState]).toEqual(['ar', 3]);
  expect([authReducer.isLoggedIn, authReducer.isLoading]).toEqual([true, true]);
  expect(authReducer.loginData?.refresh_token).toBe('refresh');
  expect([getOwnNumber(), profileReducer.userAvatarImage]).toEqual(['7701000030', 'avatar']);
  expect(profileReducer.userReward?.isEligible).toBe(true);
  expect([cugReducer.firstTimeOpened, cugReducer.addFriendsPopupClosedCount]).toEqual([false, 1]);
  expect(cugReducer.promoModalClosedCount).toBe(2);

  const [open, ...others] = await readOpenPayments();
  expect([open.orderNumber, open.amount, open.begunAt]).toEqual(['705014', '5000', 1798389664582]);
  expect([open.proof?.token, others.length]).toEqual(['paid-41bc4f4a', 1]);
  expect((await readArrived())?.id).toBe('arrived');
});
