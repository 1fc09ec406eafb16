import AsyncStorage from '@react-native-async-storage/async-storage';
import { readOpenPayments } from '@/features/payments/state/unconfirmed';
import { getState } from '@/services/state/handle';
import { protectedStorage } from '@/services/storage/protected';

const text = (fields: object) =>
  JSON.stringify(
    Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, JSON.stringify(value)])),
  );

// As the first release has stored it. Never change this: a field with another name wants a step in rootReducer.ts.
const plain = {
  root: { languageCode: 'ar', defaultRTL: false, name: 'Arabic', isRTL: true },
  user_profile: { profile: { user: 'user-1', phoneNo: '7701000001' } },
  cug: { promoModalClosedCount: 2 },
};
const secret = {
  auth: { loginData: { access_token: 'a', refresh_token: 'r' } },
  'unconfirmed-payment': {
    payments: [{ id: 'p', userId: 'user-1', orderNumber: '7', amount: 5000, begunAt: 1 }],
  },
};

test('an update keeps the language, the sign-in and a payment in doubt', async () => {
  for (const [key, fields] of Object.entries(plain))
    await AsyncStorage.setItem(`persist:${key}`, text(fields));
  for (const [key, fields] of Object.entries(secret))
    await protectedStorage.setItem(`persist:${key}`, text(fields));
  await require('./store').storedSlicesAreRestored;

  const { appPersistReducer, authReducer, cugReducer } = getState();
  expect([appPersistReducer.languageCode, authReducer.loginData?.refresh_token]).toEqual(['ar', 'r']);
  expect(cugReducer.promoModalClosedCount).toBe(2);
  expect(await readOpenPayments()).toMatchObject([{ orderNumber: '7', amount: 5000 }]);
});
