import assert from 'node:assert/strict';
import { confirmBooster, confirmNextMonth, orders, pressTab, step } from './buying';
import { journey, type Phone, rightToLeft } from './harness';
import { dismissAlert } from './settings';
import { closeResult, tapBesideSheet } from './sheets';
import { openAs } from './signedIn';

const [RICH, USUAL] = ['7701000101', '7701000001'];
const SUBMIT = 'ManageNextMonthPlanButtonSubmit';
const SWITCH = 'Auto-renew subscription';

const balanceOf = (phone: Phone, number: string) => phone.backend.book.of(number).balance;

const renewalSwitch = (phone: Phone) => phone.page.getByRole('switch', { name: SWITCH });

const isInactive = (phone: Phone, id: string) =>
  phone.until(async () => (await phone.find(id).getAttribute('aria-disabled')) === 'true');

const followLink = async (phone: Phone, link: string) => {
  await phone.shows('homeManageNxtMonthId');
  await phone.page.evaluate(hash => void (location.hash = hash), link);
};

journey('next month: another plan, chosen in the offer sheet, renewed by the saved card', async phone => {
  await openAs(phone, RICH);
  await phone.press('homeManageNxtMonthId');
  await phone.sees('Monthly price 25,000 IQD');
  await isInactive(phone, SUBMIT);

  await phone.press('offerDetailsBtnTestId');
  await phone.press('goToPreviousPlanTestId');
  await phone.press('selectThisPlanBottomSheet');
  await phone.press('ManageNextMonthUseSavedCardID');
  // Neither the pickers' own reports nor a new usage answer may move the choice.
  await phone.comeBack();
  await phone.leaveAlone(1500);
  await phone.sees('Monthly price 18,000 IQD');
  await confirmNextMonth(phone);
  await closeResult(phone, 'Your changes for next month have been saved');

  await phone.hides(SUBMIT);
  await phone.press('homeManageNxtMonthId');
  await phone.sees('Monthly price 18,000 IQD');
  await isInactive(phone, SUBMIT);
  assert.equal(await phone.find('ManageNextMonthUseSavedCardID').getAttribute('aria-checked'), 'true');
  assert.equal(phone.backend.received('/users/auto-renewal').length, 1);
  assert.equal(balanceOf(phone, RICH), 100_000);
});

journey('next month: three months whose answer is lost are told as saved', async phone => {
  phone.backend.steer({ path: '/my-plan/user/', method: 'PUT', loseAnswer: true });
  await openAs(phone, RICH);
  await phone.press('homeManageNxtMonthId');
  await pressTab(phone, '3 Months');
  await isInactive(phone, SUBMIT);
  assert.equal(await phone.page.getByText(/^0 IQD/).count(), 0);
  await step(phone, 'Data', 'Up');
  await step(phone, 'Voice', 'Up');
  await phone.sees('46,800 IQD');
  await confirmNextMonth(phone);
  await closeResult(phone, 'Your changes for next month have been saved');
  await phone.sees('Your balance is 53,200 IQD');
  assert.equal(orders(phone).length, 1);
});

journey('the renewal is switched off only when that is confirmed, and on again', async phone => {
  const person = await openAs(phone, USUAL);
  await phone.press('homeManageNxtMonthId');
  await renewalSwitch(phone).click();
  await phone.press('ManageNextMonthPlanAutoRenewDismissID');
  await phone.until(() => renewalSwitch(phone).isChecked());
  assert.equal(orders(phone).length, 0);

  await renewalSwitch(phone).click();
  await phone.press('ManageNextMonthPlanButtonConfirmation');
  await closeResult(phone, 'Your changes for next month have been saved');
  assert.deepEqual([person.plan?.ends, orders(phone).length], [true, 1]);

  await phone.hides(SUBMIT);
  await phone.press('homeManageNxtMonthId');
  await isInactive(phone, 'itemScrollerUpID');
  await renewalSwitch(phone).click();
  await confirmNextMonth(phone);
  await phone.sees('Your changes for next month have been saved');
  assert.equal(person.plan?.ends, false);
});

journey('three months are bought now, with the discount, and the screen leaves by itself', async phone => {
  // The start does not learn of the discount.
  phone.backend.steer({ path: '/user/subscription/', status: 500 });
  await openAs(phone, '7701000105');
  await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
  await phone.press('BuyNewPlan3MonthTbn');
  // A busy browser tells of a turn and of the button at once.
  const pay = await phone.find('PlanScrollerTopAndSubscribeID').elementHandle();
  await phone.page
    .getByRole('slider')
    .first()
    .evaluate((ring, button) => {
      ring.dispatchEvent(new WheelEvent('wheel', { bubbles: true }));
      (button as HTMLElement).click();
    }, pay);
  await phone.leaveAlone(1000);
  await phone.hides('planBalanceSheetRenewalPaynowBtnId');
  await phone.press('PlanScrollerTopAndSubscribeID');
  await phone.sees('31,200 IQD will be deducted from your balance');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('Your transaction has been processed successfully.');
  await phone.sees('Your balance is 8,800 IQD');
  await phone.sees('300m 0s');
  await phone.hides('Outside');
  assert.equal(balanceOf(phone, '7701000105'), 8800);
});

journey('a plan bought now whose answer is lost is told as bought', async phone => {
  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', loseAnswer: true });
  const person = await openAs(phone, '7701000002');
  await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
  await phone.press('PlanScrollerTopAndSubscribeID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees('Your transaction has been processed successfully.');
  await phone.sees('Your balance is 30,000 IQD');
  // He has not asked for a plan that renews by itself.
  assert.equal(person.plan?.ends, true);
});

journey('a booster without an answer is bought when the usage shows it, and else in doubt', async phone => {
  await openAs(phone, USUAL);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', hangUp: true });
  await confirmBooster(phone);
  await phone.sees('We could not confirm your payment');
  await dismissAlert(phone);

  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', loseAnswer: true });
  await phone.waitForButtons();
  await confirmBooster(phone);
  await phone.sees('processed successfully');
  const release = phone.backend.hold({ path: '/productcatalog/' });
  await closeResult(phone, 'processed successfully');
  await phone.shows('homeSpinner');
  release();
  await phone.sees('Your balance is 11,250 IQD');
  assert.deepEqual([orders(phone).length, balanceOf(phone, USUAL)], [2, 11_250]);
});

journey('a booster of each kind is bought, in Arabic', async phone => {
  const person = await openAs(phone, USUAL, rightToLeft);
  const up = ' itemScrollerWithButtonsUpButtonID';
  const kinds = [
    ['homeDataBoostButtonID', up, '10,500'],
    ['homeVoiceBoostButtonID', up, '8,000'],
    ['homeBoostSms', 'PlanBoosterSMSBoosterPlusID', '6,750'],
  ];
  for (const [boost, more, balance] of kinds) {
    await phone.press(boost);
    await phone.press(more);
    await confirmBooster(phone);
    await phone.shows('BttmshtPaymentSuccessID');
    await tapBesideSheet(phone);
    await phone.hides('PlanBoosterPayNowButton');
    await phone.sees(balance);
  }
  const totals = Object.values(person.boosters).map(({ total }) => total);
  assert.deepEqual([totals, balanceOf(phone, USUAL)], [[1024, 100, 100], 6750]);
});

journey('a link from the data booster to more minutes leads to minutes, and buys them', async phone => {
  const person = await openAs(phone, USUAL);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  await phone.page.evaluate(() => void (location.hash = 'moreminutes'));
  await phone.sees('Add more local voice');
  await phone.settle();
  await confirmBooster(phone);
  await closeResult(phone, /processed successfully/);
  assert.deepEqual(Object.keys(person.boosters), ['voice']);
});

for (const when of ['while', 'just before'] as const)
  journey(`a link that comes ${when} a booster is bought leads nobody away from the answer`, async phone => {
    await openAs(phone, USUAL);
    await phone.press('homeDataBoostButtonID');
    await phone.sees('1,250 IQD');
    const release = phone.backend.hold({ path: '/my-plan/user/', method: 'POST' });
    const readLine = phone.backend.hold({ path: '/usagedetails/' });
    if (when === 'while') await confirmBooster(phone);
    await phone.page.evaluate(() => {
      location.hash = 'settings';
      document.dispatchEvent(new Event('visibilitychange'));
    });
    if (when === 'just before') await confirmBooster(phone);
    readLine();
    await phone.leaveAlone();
    release();
    await closeResult(phone, /processed successfully/);
    await phone.sees('Your balance is 11,250 IQD');
  });

journey('a booster: none is on offer, prices fail, the order is refused: he is told of each', async phone => {
  const nothing = { path: '/my-plan/user/', method: 'POST', body: { PurchaseInfoArray: [] }, always: true };
  phone.backend.steer(nothing);
  await openAs(phone, USUAL);
  await phone.press('homeVoiceBoostButtonID');
  await phone.sees('No voice booster');
  nothing.path = 'is over';
  await phone.press('backButton');

  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', status: 200, body: { Result: 500 } });
  await phone.press('homeDataBoostButtonID');
  await phone.page.getByRole('button', { name: 'Retry' }).click();
  await phone.sees('1,250 IQD');

  phone.backend.steer({ path: '/my-plan/user/', method: 'POST', body: { status: { 702: 'FAIL' } } });
  await confirmBooster(phone);
  await closeResult(phone, 'Payment Failure');
});

journey(
  'a downgrade warns of the lost offer, tells of a failure, and pays the difference back',
  async phone => {
    phone.backend.steer({ path: '/my-plan/user/', method: 'PUT', status: 500 });
    await openAs(phone, RICH);
    await followLink(phone, 'downgrade');
    await isInactive(phone, 'DowngradePlanSubmitTextID');
    await step(phone, 'Voice', 'Down');
    await phone.sees('We will add 10,000 IQD to your balance');

    for (const result of ['Something went wrong', 'has been downgraded successfully']) {
      await phone.waitForButtons();
      await phone.press('DowngradePlanSubmitTextID');
      await phone.press('tiktokConfirmationBtn2');
      await phone.sees('you will still have 12GB and 240 mins left');
      await phone.press('ConfirmButtonID');
      await closeResult(phone, result);
    }
    await phone.sees('Your balance is 110,000 IQD');
    await phone.sees('240m 0s');
    assert.equal(balanceOf(phone, RICH), 110_000);
  },
);

journey('Unlimited+ steps down to unlimited data', async phone => {
  await openAs(phone, '7701000107');
  await followLink(phone, 'downgrade');
  await phone.sees('You cannot downgrade data with an unlimited plan.');
  await step(phone, 'Data', 'Up');
  await phone.press('DowngradePlanSubmitTextID');
  await phone.sees(
    'We will add 15,000 IQD to your balance and you will still have Unlimited data and 700 mins',
  );
});
