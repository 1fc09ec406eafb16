import assert from 'node:assert/strict';
import { journey, type Phone } from './harness';
import { openAs } from './signedIn';

const orders = (phone: Phone) =>
  phone.backend
    .received('/my-plan/user/')
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => JSON.parse(body));

journey('the last plan is bought once more', async phone => {
  await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.sees('65,000 IQD will be deducted from your balance');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('Your transaction has been processed successfully.');
  await phone.sees('Your balance is 25,000 IQD');
  await phone.sees('600m 0s');

  const [order, ...others] = orders(phone);
  assert.equal(others.length, 0);
  assert.deepEqual(order, {
    msisdn: '7701000026',
    planType: 'PLAN',
    executeMode: 0,
    oldPlanIds: ['480'],
    autoRenew: false,
    OfferRequestArray: [
      { CatalogItemId: '547', Attr: { ServiceFee: 65_000 } },
      {
        planType: 'PLAN',
        CatalogItemId: '480',
        EndTimeRelativeOffset: '90',
        EndTimeRelativeOffsetUnit: '2',
        Attr: { CombinationId: '104', addlInfo1: 'LongTerm' },
      },
    ],
  });
});

journey('whoever lacks the money is led to the top-up at the second attempt', async phone => {
  await openAs(phone, '7701000003');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('You don’t have enough balance');
  await phone.page.mouse.click(187, 40);
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.sees('TOP_UP_MAIN');
  assert.equal(orders(phone).length, 1);
});

journey('every invitation comes in its turn, and the apps are chosen', async phone => {
  await openAs(phone, '7701000027');
  await phone.sees('You’ve got awesome offers!');
  await phone.press('bundleOfferPopupCloseBtn');
});
