// The line changes while a page is open that sells for it. Whoever goes on there is told the truth, and pays once.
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

const SUBSCRIBER = '7701000201';

const openNearEnd = async (phone: Phone, { open }: Case) => {
  const person = phone.backend.state.find(SUBSCRIBER)!;
  person.plan = plan(OLD, { boughtAt: daysFromNow(-29.95), endsAt: daysFromNow(0.05) });
  planning(person).nextMonth = NEW;
  await openAs(phone, SUBSCRIBER);
  await open(phone);
  await phone.settle();
  return person;
};

/** The gateway gives the next order up. The service carries it out once the function is called that this gives. */
const delayOrder = (phone: Phone) => {
  for (const method of ['POST', 'PUT'])
    phone.backend.steer({ path: '/my-plan/user/', method, status: 504, body: {} });
  return async () => {
    const { method, path, headers, body } = phone.backend
      .received('/my-plan/user/')
      .find(({ status }) => status === 504)!;
    const { authorization = '', 'content-type': type = '' } = headers;
    await fetch(phone.backend.url + path, {
      method,
      headers: { authorization, 'content-type': type },
      body,
    });
  };
};

const paidBy = (phone: Phone, number: string) =>
  phone.backend.book.of(number).payments.map(({ amount }) => amount);

type Case = {
  name: string;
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
      await phone.sees(/Valid for/);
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

for (const sale of cases) {
  const { name, open, confirm, refused, told, bought, price } = sale;
  journey(`${name}, confirmed after a renewal, runs with the new plan and is paid once`, async phone => {
    const person = await openNearEnd(phone, sale);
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
    assert.equal(phone.backend.book.of(SUBSCRIBER).balance, 50_000 - price);
  });

  journey(`${name}, confirmed after the plan has ended, is not sold, and Home tells why`, async phone => {
    const person = await openNearEnd(phone, sale);
    person.plan!.status = 'grace';
    await confirm(phone);
    await phone.sees('You don’t have any plan available at the moment.');
    assert.deepEqual(orders(phone), []);
  });

  journey(`${name}, carried out after he has looked and opened the page anew, is paid once`, async phone => {
    await openAs(phone, SUBSCRIBER);
    await open(phone);
    await phone.settle();
    const carryOut = delayOrder(phone);
    await confirm(phone);
    await phone.sees(LOOK_FIRST);
    await dismissAlert(phone);
    await phone.settle();
    await phone.back();
    await phone.waitForButtons();
    await open(phone);
    await phone.settle();
    await carryOut();

    await confirm(phone);
    await phone.sees(LOOK_FIRST);
    await dismissAlert(phone);
    await phone.settle();
    assert.deepEqual(paidBy(phone, SUBSCRIBER), [price]);
  });
}

for (const balance of [50_000, 5000]) {
  journey(
    `with ${balance} IQD, three months that another phone has ordered are not paid for again`,
    async phone => {
      phone.backend.state.find(SUBSCRIBER)!.balance = balance;
      const person = await openAs(phone, SUBSCRIBER);
      const { open, confirm } = cases.at(-1)!;
      await open(phone);
      await phone.settle();
      planning(person).nextMonth = '102';
      await confirm(phone);
      if (balance > 39_000) {
        await phone.sees(LOOK_FIRST);
        await dismissAlert(phone);
      }
      await phone.shows('homeDataBoostButtonID');
      assert.deepEqual([orders(phone), phone.backend.book.of(SUBSCRIBER).balance], [[], balance]);
    },
  );
}

const latePlans = [
  { name: 'the last plan', who: '7701000026', pages: [], confirm: 'YourPreviousPlanResubscribeTextID' },
  {
    name: 'a new plan',
    who: '7701000002',
    pages: ['YourPreviousPlanChooseAnotherPlanBtn'],
    confirm: 'PlanScrollerTopAndSubscribeID',
  },
];
for (const { name, who, pages, confirm } of latePlans) {
  journey(`${name}, carried out after he has looked, is paid once`, async phone => {
    await openAs(phone, who);
    for (const page of pages) await phone.press(page);
    const carryOut = delayOrder(phone);
    await phone.press(confirm);
    await phone.press('planBalanceSheetRenewalPaynowBtnId');
    await phone.sees(LOOK_FIRST);
    await dismissAlert(phone);
    await phone.settle();
    await carryOut();

    await phone.waitForButtons();
    await phone.press(confirm);
    await phone.press('planBalanceSheetRenewalPaynowBtnId');
    await phone.sees(name === 'a new plan' ? BOUGHT : LOOK_FIRST);
    await phone.settle();
    assert.equal(paidBy(phone, who).length, 1);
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

journey('a step down tells what is left of the plan that runs now, and lowers no other', async phone => {
  const person = await openAs(phone, '7701000101');
  await phone.shows('homeManageNxtMonthId');
  await phone.page.evaluate(() => void (location.hash = 'downgrade'));
  await phone.sees('540Mins');
  await phone.settle();
  renew(person, NEW);
  await phone.comeBack();
  await phone.sees('600Mins');

  const isActive = async () =>
    (await phone.find('DowngradePlanSubmitTextID').getAttribute('aria-disabled')) !== 'true';
  await step(phone, 'Voice', 'Down');
  await phone.until(isActive);
  renew(person, '3');
  await phone.comeBack();
  await phone.until(async () => !(await isActive()));
});
