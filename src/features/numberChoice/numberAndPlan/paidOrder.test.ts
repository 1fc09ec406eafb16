import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { findPaidOrder } from './paidOrder';

const alreadyPaid = { is: 'error', error: 'alreadyPaid' };

test.each([
  ['CHECKOUT', '7701000999', undefined],
  ['CONFIRM_PAYMENT', '7701000999', alreadyPaid],
  // The phone that has paid has led its user on.
  ['PAYMENT_ACKNOWLEDGE', '7701000999', alreadyPaid],
  ['ACTIVATION_IN_PROGRESS', '7701000999', alreadyPaid],
  // His number was given away before the payment arrived.
  ['CONFIRM_PAYMENT', '', undefined],
])('at the stage %s with the number "%s" the order is paid: %p', async (currentStage, phoneNo, outcome) => {
  startStore();
  await AppStorage.setUserId('user-1');
  await AppStorage.setAccountCreationFlag();
  servers.gateway = () => [200, { currentStage, userDetails: { phoneNo } }];
  expect(await findPaidOrder()).toEqual(outcome);
});
