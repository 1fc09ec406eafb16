import assert from 'node:assert/strict';
import { daysFromNow, plan } from '../local-backend/person';
import { orders } from './buying';
import { journey } from './harness';
import { bringNetworkBack, pressAsNetworkGoes } from './network';
import { tapBesideSheet } from './sheets';
import { openAs, openWithInvitations } from './signedIn';

journey('the last plan is bought once more', async phone => {
  await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.sees('65,000 IQD will be deducted from your balance');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('Your transaction has been processed successfully.');
  await phone.sees('Your balance is 25,000 IQD');
  await phone.sees('600m 0s');

  const { balance, payments } = phone.backend.book.of('7701000026');
  assert.deepEqual([balance, payments.map(({ amount }) => amount)], [25_000, [65_000]]);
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

journey('a plan whose answer is lost is paid once', async phone => {
  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', loseAnswer: true });
  await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.until(() => phone.backend.book.payments.some(({ user }) => user === 'user-7701000026'));
  await phone.leaveAlone(1500);
  assert.equal(orders(phone).length, 1);
  assert.equal(phone.backend.book.of('7701000026').balance, 25_000);
});

/** What Safari does: a call gets the answer of an equal one that is still open. */
const shareAnswers = () => {
  const calls = new Map<string, XMLHttpRequest>();
  const { open, send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (this: any, ...call: any) {
    this.call = call.join();
    open.apply(this, call);
  };
  XMLHttpRequest.prototype.send = function (this: any, body) {
    const first = calls.get(this.call);
    first?.addEventListener('load', () => {
      open.call(this, 'GET', URL.createObjectURL(new Blob([first.responseText])), true);
      send.call(this);
    });
    if (first) return;
    calls.set(this.call, this);
    this.addEventListener('loadend', () => calls.delete(this.call));
    send.call(this, body);
  };
};

journey('a usage answer from before the purchase does not offer the plan again', async phone => {
  await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.settle();
  // The browser's cache lets a call wait for an earlier one to the same address; a routed page has no cache.
  await phone.page.route(/usagedetails/, route => route.continue());
  await phone.page.evaluate(shareAnswers);
  const usageCalls = () => phone.backend.received('/usagedetails/');
  const before = usageCalls().length;
  const release = phone.backend.hold({
    path: '/usagedetails/',
    body: { status: 'inactive', availableAmount: 90_000 },
  });
  await phone.comeBack();
  await phone.until(() => usageCalls().length > before);

  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('Your balance is 25,000 IQD');
  release();
  await phone.settle();
  assert.equal(await phone.page.getByText(/90,000|Re-subscribe/).count(), 0);
});

journey('an order that was held offline and dropped ends its loader, and costs nothing', async phone => {
  await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await pressAsNetworkGoes(phone, 'planBalanceSheetRenewalPaynowBtnId');
  await bringNetworkBack(phone);
  await phone.sees(/Something went wrong/);
  await phone.back();
  await phone.press('DashBoardTabRouteID');
  assert.deepEqual([orders(phone).length, phone.backend.book.of('7701000026').balance], [0, 90_000]);
});

journey('whoever lacks the money is led to the top-up at the second attempt', async phone => {
  await openAs(phone, '7701000003');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('You don’t have enough balance');
  await tapBesideSheet(phone);
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.sees('How would you like to pay?');
  assert.equal(orders(phone).length, 1);
});

journey('every invitation comes in its turn', async phone => {
  await openWithInvitations(phone);
  await phone.sees('You’ve got awesome offers!');
  await phone.back();
  await phone.sees(/you are eligible for Cinema/);
  await phone.back();
  await phone.sees('Talk with your loved ones for free');
  await phone.page.getByText('Not interested').filter({ visible: true }).last().click();

  await phone.page.getByText('Enter', { exact: true }).click();
  const game = phone.page.frameLocator('iframe');
  await game.getByText('Scratch and win').waitFor();
  await game.getByText('Back to the app').click();
  await phone.page.locator('iframe').waitFor({ state: 'detached' });
});

const threeMonths = plan('102', { boughtAt: daysFromNow(-40), endsAt: daysFromNow(50), ends: true });

for (const [name, changes, loseAnswer] of [
  ['the apps of a plan are chosen and activated', {}, false],
  ['the apps of three months are, too, though the answer is lost', { plan: threeMonths }, true],
] as const) {
  journey(name, async phone => {
    phone.backend.steer({ path: '/my-plan/user/', method: 'POST', loseAnswer });
    Object.assign(phone.backend.state.find('7701000001')!, { promotions: ['apps'], ...changes });
    await openAs(phone, '7701000001');
    await phone.press('bundleOfferPopupDismissBtn');
    const [social, fun] = ['bundleOfferSection0', 'bundleOfferSection1'].map(phone.find);
    // One that is active already, and one that is no longer offered, are none to choose.
    assert.deepEqual(
      [await social.getByRole('checkbox').count(), await fun.getByRole('radio').count()],
      [4, 3],
    );
    for (const app of ['WhatsApp', 'TikTok', 'Facebook', 'TikTok']) await social.getByText(app).click();
    await fun.getByText('Shahid').click();
    await phone.press('bundleOfferSubmitBtn');
    await phone.press('ConfirmButtonID');
    await phone.sees('Apps successfully redeemed');
    await phone.sees('My Active Apps');
    // One app is left to choose, and those that were redeemed are no longer picked.
    await phone.until(() => phone.find('bundleOfferSubmitBtn').isDisabled());

    const [{ planType, OfferRequestArray }] = orders(phone);
    assert.equal(planType, 'OFFER');
    assert.deepEqual(
      OfferRequestArray.map(({ CatalogItemId }: { CatalogItemId: string }) => CatalogItemId),
      ['574', '582'],
    );
  });
}
