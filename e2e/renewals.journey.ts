// The plan is renewed while a page is open that sells with it. Whoever goes on there is told what he gets.
import assert from 'node:assert/strict';
import { whenPaid } from '../local-backend/additions';
import { daysFromNow, freshPlan, type Person, plan } from '../local-backend/person';
import { expiryOf, planning } from '../local-backend/planning';
import { confirmBooster, confirmNextMonth, orders, pressTab, step, tick, topUpByVouchers } from './buying';
import { journey, type Phone } from './harness';
import { dismissAlert } from './settings';
import { closeResult } from './sheets';
import { openAs } from './signedIn';

const BOUGHT = /processed successfully/;
const LOOK_FIRST = /check whether you were charged before you pay again/;
const WENT_WRONG = 'Something went wrong. Please try again';
const [OLD, NEW] = ['2', '4'];

const renew = (person: Person, combinationId: string) => {
  person.plan = freshPlan({ combinationId, duration: '30' });
  planning(person).nextMonth = '';
};

type Case = {
  name: string;
  /** Opens the page, which shows the end that is near. */
  open: (phone: Phone) => Promise<unknown>;
  confirm: (phone: Phone) => Promise<unknown>;
  refused: string;
  /** What the page says of the new end. The day may be another where the backend stands. */
  told: (end: Date) => RegExp;
  bought: string | RegExp;
  price: number;
};

const cases: Case[] = [
  {
    name: 'a booster',
    open: async phone => {
      await phone.press('homeDataBoostButtonID');
      await phone.sees(/Valid for [01] days/);
    },
    confirm: confirmBooster,
    refused: 'Payment Failure',
    told: () => /Valid for (28|29|30) days/,
    bought: BOUGHT,
    price: 1250,
  },
  {
    name: 'an add-on',
    open: async phone => {
      await phone.press('homeManageAddonBtnId');
      await tick(phone, 'Extra data 2GB');
    },
    confirm: async phone => {
      await phone.press('manageAddonConfirmButtonID');
      await phone.press('planBalanceSheetRenewalPaynowBtnId');
    },
    refused: WENT_WRONG,
    told: end => {
      const day = end.toLocaleDateString('en', { day: '2-digit', timeZone: 'Asia/Baghdad' });
      return new RegExp(`^3,000 IQD until ${day}`);
    },
    bought: BOUGHT,
    price: 3000,
  },
  {
    name: "next month's plan",
    open: async phone => {
      await phone.press('homeManageNxtMonthId');
      await pressTab(phone, '3 Months');
      await step(phone, 'Data', 'Up');
      await phone.sees('39,000 IQD');
    },
    confirm: confirmNextMonth,
    refused: WENT_WRONG,
    told: () => /Effective in (29|30|31) Days/,
    bought: 'Your changes for next month have been saved',
    price: 39_000,
  },
];

for (const { name, open, confirm, refused, told, bought, price } of cases) {
  journey(`${name}, confirmed after a renewal, runs with the new plan and is paid once`, async phone => {
    const person = phone.backend.state.find('7701000201')!;
    person.plan = plan(OLD, { boughtAt: daysFromNow(-29.95), endsAt: daysFromNow(0.05) });
    planning(person).nextMonth = NEW;
    await openAs(phone, '7701000201');
    await open(phone);
    await phone.settle();
    renew(person, NEW);

    await confirm(phone);
    await closeResult(phone, refused);
    await phone.sees(told(new Date(expiryOf(person.plan!))));
    assert.deepEqual(orders(phone), []);

    await phone.waitForButtons();
    await confirm(phone);
    await phone.sees(bought);
    const [{ OfferRequestArray }, ...others] = orders(phone);
    assert.deepEqual([OfferRequestArray[0].endTime, others], [expiryOf(person.plan!), []]);
    assert.equal(phone.backend.book.of('7701000201').balance, 50_000 - price);
  });
}

journey('whoever has a plan by now does not pay for a second one', async phone => {
  const person = await openAs(phone, '7701000026');
  await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
  await phone.press('PlanScrollerTopAndSubscribeID');
  await phone.shows('planBalanceSheetRenewalPaynowBtnId');
  await phone.settle();
  renew(person, NEW);
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await phone.sees(LOOK_FIRST);
  await dismissAlert(phone);
  await phone.shows('homeManageNxtMonthId');

  person.plan = null;
  await phone.comeBack();
  await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
  await phone.shows('PlanScrollerTopAndSubscribeID');
  renew(person, NEW);
  await phone.comeBack();
  await phone.settle();
  await phone.press('PlanScrollerTopAndSubscribeID');
  await phone.shows('homeManageNxtMonthId');
  assert.deepEqual([orders(phone), phone.backend.book.of('7701000026').balance], [[], 90_000]);
});

const topUps = [
  { plan: 'the same plan', pages: [], confirm: 'YourPreviousPlanResubscribeTextID', told: BOUGHT },
  {
    plan: 'another plan',
    pages: ['YourPreviousPlanChooseAnotherPlanBtn'],
    confirm: 'PlanScrollerTopAndSubscribeID',
    told: LOOK_FIRST,
  },
];
for (const { plan, pages, confirm, told } of topUps) {
  journey(`a top-up for ${plan} from which the last one is renewed pays for one plan`, async phone => {
    const person = await openAs(phone, '7701000003');
    whenPaid.push(({ type }, payer, { book }) => {
      if (payer === person && type === 'TOP_UP' && book.buy(person, { type: 'PLAN', amount: 15_000 }))
        renew(person, OLD);
    });
    for (const page of pages) await phone.press(page);
    await phone.press(confirm);
    await phone.press('planBalanceSheetRenewalPaynowBtnId');
    await closeResult(phone, 'You don’t have enough balance');
    await phone.waitForButtons();
    await phone.press(confirm);
    await topUpByVouchers(phone, '2500');
    await phone.sees(told);
    await phone.settle();
    const sold = phone.backend.book.of('7701000003').orders.filter(({ type }) => type === 'PLAN');
    assert.deepEqual([orders(phone).length, sold.map(({ amount }) => amount)], [1, [15_000]]);
  });
}

journey('a step down tells what is left of the plan that runs now', async phone => {
  const person = await openAs(phone, '7701000101');
  await phone.shows('homeManageNxtMonthId');
  await phone.page.evaluate(() => void (location.hash = 'downgrade'));
  await phone.sees('540Mins');
  await phone.settle();
  renew(person, NEW);
  await phone.comeBack();
  await phone.sees('600Mins');
});
