import type { UserSession } from '@/features/newLine/state/userSession';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { checkOrderChange } from './orderChange';

const withNumber = { userDetails: { phoneNo: '7701000999' } };

beforeEach(async () => {
  await AppStorage.setUserId('user-1');
  await AppStorage.setAccountCreationFlag();
});

test.each<[what: string, session: UserSession, outcome: string | undefined]>([
  ['is unpaid', { ...withNumber, currentStage: 'CHECKOUT' }, undefined],
  ['is paid', { ...withNumber, currentStage: 'CONFIRM_PAYMENT' }, 'alreadyPaid'],
  [
    'was paid on a phone that has led its user on',
    { ...withNumber, currentStage: 'PAYMENT_ACKNOWLEDGE' },
    'alreadyPaid',
  ],
  [
    'was cancelled after that',
    { ...withNumber, currentStage: 'PAYMENT_ACKNOWLEDGE', orderDetailsDTO: { state: 'CANCELLED' } },
    undefined,
  ],
  [
    'is paid, though its number was sold',
    { currentStage: 'CONFIRM_PAYMENT', userDetails: { phoneNo: '' } },
    undefined,
  ],
  [
    'is paid, and its user not found at once',
    { currentStage: 'CONFIRM_PAYMENT', userDetails: null },
    'alreadyPaid',
  ],
])('an order that %s', async (_, session, error) => {
  startStore();
  servers.gateway = () => [200, session];
  expect(await checkOrderChange()).toEqual(error && { is: 'error', error });
});

test('whose number was sold can take another one while his payment arrives', async () => {
  const payment = { id: '1', userId: 'user-1', orderNumber: '7', amount: 5000, begunAt: 0 };
  startStore({ unconfirmedPaymentReducer: { payments: [{ ...payment, hasArrived: true }] } });
  servers.gateway = () => [200, { currentStage: 'CONFIRM_PAYMENT', userDetails: { phoneNo: '' } }];
  expect(await checkOrderChange()).toBeUndefined();
});
