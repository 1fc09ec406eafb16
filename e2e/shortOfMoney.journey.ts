// A purchase that lacks money goes through the top-up and comes back to its result.
import assert from 'node:assert/strict';
import type { Person } from '../local-backend/person';
import { planning } from '../local-backend/planning';
import {
  confirmBooster,
  confirmNextMonth,
  orderedItems,
  pickRoaming,
  pressTab,
  step,
  tick,
  topUpByVouchers,
  turnRing,
} from './buying';
import { journey, type Phone } from './harness';
import { addVoucher, answerWallet, topUpByCard, cardsAreKnown } from './paying';
import { dismissAlert } from './settings';
import { closeResult } from './sheets';
import { openAs } from './signedIn';
import { reachPayment } from './swapping';

const [USUAL, NO_PLAN, WITH_CARD] = ['7701000001', '7701000003', '7701000601'];
const BOUGHT = /processed successfully/;
const REDEEMED = 'Your payment has been successfully processed';
const SAVED = 'Your changes for next month have been saved';
const NOT_BOUGHT = 'The money is on your balance, but your purchase did not go through.';

const lacks = (phone: Phone, amount: string) => phone.sees(`You need to top-up at least ${amount} IQD`);

const chooseThreeMonths = async (phone: Phone) => {
  await phone.press('homeManageNxtMonthId');
  await pressTab(phone, '3 Months');
  await step(phone, 'Data', 'Up');
};

/** Three months cost 26,500 IQD more than the usual balance. */
const askForThreeMonths = async (phone: Phone) => {
  await chooseThreeMonths(phone);
  await phone.sees('You don’t have enough balance');
  await confirmNextMonth(phone);
};

/** For 15,000 IQD. */
const chooseLargestBooster = async (phone: Phone) => {
  await phone.press('homeDataBoostButtonID');
  for (let steps = 0; steps < 3; steps++) await phone.press(' itemScrollerWithButtonsUpButtonID');
};

/** The first attempt to buy a plan is always the server's to refuse. */
const beRefused = async (phone: Phone) => {
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await closeResult(phone, 'You don’t have enough balance');
};

/** Chooses a plan other than the last one, for which the money does not reach, and goes on to the top-up. */
const askForAnotherPlan = async (phone: Phone) => {
  await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
  await phone.press('PlanScrollerTopAndSubscribeID');
  await beRefused(phone);
  await phone.sees('Top-up & Subscribe');
  await phone.waitForButtons();
  await phone.press('PlanScrollerTopAndSubscribeID');
};

/** Balance or bonus have changed since the subscriber was here last. */
const openWith = (money: Partial<Person>) => (phone: Phone, number: string) => {
  Object.assign(phone.backend.state.find(number)!, money);
  return openAs(phone, number);
};

type Case = {
  name: string;
  who: string;
  open?: (phone: Phone, number: string) => Promise<Person>;
  walk: (phone: Phone, person: Person) => Promise<unknown>;
  /** The catalogue items of each order that the my-plan service got. */
  ordered: string[][];
  /** Each order of the book that was paid, with its payments. */
  paid: string[];
  /** Balance and bonus. */
  left: number;
};

const cases: Case[] = [
  {
    name: 'a plan, by a new card: the chosen one and not the one that Home offered',
    who: NO_PLAN,
    walk: async (phone, person) => {
      await phone.press('YourPreviousPlanResubscribeTextID');
      await phone.press('planBalanceSheetRenewalCancelBtnId');
      await askForAnotherPlan(phone);
      await topUpByCard(phone, '9,250');
      await phone.sees(BOUGHT);
      // The covered screen leaves, and the one in front stays.
      await phone.page.getByTestId('BuyNewPlanThisMonthTextID').waitFor({ state: 'detached' });
      await phone.leaveAlone();
      assert.equal(await phone.find('HomeTabRouteID').count(), 0);
      assert.equal(person.plan?.combinationId, '1');
    },
    ordered: [['480'], ['480']],
    paid: ['TOP_UP 9250: CARD 9250', 'PLAN 10000: BALANCE 10000'],
    left: 800,
  },
  {
    name: 'the plan of the home screen, by a voucher: it is told of once',
    who: NO_PLAN,
    walk: async (phone, person) => {
      await phone.press('YourPreviousPlanResubscribeTextID');
      await beRefused(phone);
      await phone.press('YourPreviousPlanResubscribeTextID');
      await topUpByVouchers(phone, '2500');
      await closeResult(phone, BOUGHT);
      await phone.shows('homeManageNxtMonthId');
      assert.equal(person.plan?.status, 'active');
    },
    ordered: [['480'], ['480']],
    paid: ['TOP_UP 14250: VOUCHER 25000', 'PLAN 15000: BALANCE 15000'],
    left: 11_750,
  },
  {
    name: 'the same plan, refused once more after the voucher',
    who: NO_PLAN,
    walk: async phone => {
      await phone.press('YourPreviousPlanResubscribeTextID');
      await beRefused(phone);
      await phone.press('YourPreviousPlanResubscribeTextID');
      phone.backend.steer({ path: '/my-plan/user/', method: 'POST', body: { status: { 480: 'FAIL' } } });
      await topUpByVouchers(phone, '2500');
      await phone.sees(NOT_BOUGHT);
      await dismissAlert(phone);
      await phone.sees('Your balance is 26,750 IQD');
    },
    ordered: [['480'], ['480']],
    paid: ['TOP_UP 14250: VOUCHER 25000'],
    left: 26_750,
  },
  {
    name: 'a plan, while nobody can read the usage after the top-up: the money is not asked for again',
    who: NO_PLAN,
    walk: async phone => {
      await askForAnotherPlan(phone);
      phone.backend.steer({ path: '/usagedetails/', status: 500, always: true });
      await topUpByCard(phone, '9,250');
      await closeResult(phone, NOT_BOUGHT);
      await phone.back();
      for (let attempts = 0; attempts < 2; attempts++) {
        await phone.press('PlanScrollerTopAndSubscribeID');
        await closeResult(phone, /Something went wrong/);
        await phone.waitForButtons();
      }
    },
    ordered: [['480']],
    paid: ['TOP_UP 9250: CARD 9250'],
    left: 10_800,
  },
  {
    name: 'a plan whose ring still turns: the one that it comes to rest on',
    who: NO_PLAN,
    walk: async (phone, person) => {
      await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
      await phone.press('PlanScrollerTopAndSubscribeID');
      await beRefused(phone);
      await phone.waitForButtons();
      await turnRing(phone, 'Data');
      await phone.press('PlanScrollerTopAndSubscribeID');
      await topUpByCard(phone, '14,250');
      await phone.sees(BOUGHT);
      assert.equal(person.plan?.combinationId, '2');
    },
    ordered: [['480'], ['480']],
    paid: ['TOP_UP 14250: CARD 14250', 'PLAN 15000: BALANCE 15000'],
    left: 2000,
  },
  {
    name: 'next month, by vouchers and the saved card: its page asks for no more than the rest',
    who: WITH_CARD,
    walk: async (phone, person) => {
      await cardsAreKnown(phone);
      await askForThreeMonths(phone);
      await phone.sees('26,500 IQD');
      await phone.press('AddCreditCardPaymentChangeID');
      await topUpByVouchers(phone, '1000');
      await closeResult(phone, REDEEMED);
      await phone.press('TopUpHomeScreenOption1ID');
      await phone.sees('16,500 IQD');
      await phone.press('AddCreditCardPaymentChangeID');
      await topUpByVouchers(phone, '5000');
      await closeResult(phone, REDEEMED);
      await phone.back();
      await phone.sees('11,500 IQD');
      await phone.press('AddCreditCardPayPrimaryCardButtonID');
      await closeResult(phone, SAVED);
      await phone.sees('Your balance is 2,750 IQD');
      assert.equal(planning(person).nextMonth, '102');
    },
    ordered: [['513', '547']],
    // What the vouchers are worth is on the balance: their own orders stay open.
    paid: ['TOP_UP PENDING', 'TOP_UP PENDING', 'TOP_UP 11500: CARD 11500', 'PLAN 39000: BALANCE 39000'],
    left: 2750,
  },
  {
    name: 'next month, by vouchers in two goes',
    who: USUAL,
    open: openWith({ balance: 12_499.32 }),
    walk: async phone => {
      await askForThreeMonths(phone);
      await lacks(phone, '26,500.68');
      await topUpByVouchers(phone, '2500');
      await phone.sees('You still need: 1,500.68 IQD');
      await closeResult(phone, REDEEMED);
      await lacks(phone, '1,500.68');
      await topUpByVouchers(phone, '5000');
      await closeResult(phone, REDEEMED);
      await closeResult(phone, SAVED);
      await phone.sees('Your balance is 4,749 IQD');
    },
    ordered: [['513', '547']],
    paid: ['TOP_UP 26500.68: VOUCHER 25000, VOUCHER 5000', 'PLAN 39000: BALANCE 39000'],
    left: 4749.32,
  },
  {
    name: 'a booster, by the wallet',
    who: USUAL,
    walk: async (phone, person) => {
      await chooseLargestBooster(phone);
      await phone.press('PlanBoosterPayNowButton');
      await phone.sees('You need to top-up 2,500 IQD to complete this transaction');
      await phone.press('PlanBoosterConfirmButton');
      await lacks(phone, '2,500');
      await phone.press('TopUpHomeScreenOption2ID');
      await phone.press('MovraTopupButtonID');
      await answerWallet(phone);
      await closeResult(phone, BOUGHT);
      await phone.sees('Your balance is 300 IQD');
      assert.equal(person.boosters.data?.total, 10_240);
    },
    ordered: [['703']],
    paid: ['TOP_UP 2500: WALLET 2500', 'BOOSTER 15000: BALANCE 15000'],
    left: 300,
  },
  {
    name: 'a booster, by two vouchers, one of them in doubt: its page knows that both were taken',
    who: USUAL,
    open: openWith({ balance: 0 }),
    walk: async phone => {
      await chooseLargestBooster(phone);
      await confirmBooster(phone);
      await lacks(phone, '15,000');
      await phone.press('TopUpHomeScreenOption3ID');
      for (const pin of ['1000000000000001', '5000000000000001']) await addVoucher(phone, pin);
      phone.backend.steer({ path: '/my-plan/voucher', delay: 1 });
      phone.backend.steer({ path: '/my-plan/voucher', loseAnswer: true });
      phone.backend.steer({ path: '/my-plan/voucher', status: 503 });
      await phone.press('VoucherViewOnPayWithVoucherID');
      await phone.sees('We could not confirm your payment');
      await dismissAlert(phone);
      await phone.sees('Your balance is 15,750 IQD');
      await confirmBooster(phone);
      await closeResult(phone, BOUGHT);
    },
    ordered: [['703']],
    paid: ['TOP_UP 15000: VOUCHER 10000, VOUCHER 5000', 'BOOSTER 15000: BALANCE 15000'],
    left: 750,
  },
  {
    name: 'a booster that was left with the back key: a later top-up does not buy it',
    who: WITH_CARD,
    walk: async phone => {
      await cardsAreKnown(phone);
      await chooseLargestBooster(phone);
      await confirmBooster(phone);
      // The back key does what the arrow does: it leads out of the new card's form, and then back to the booster.
      await phone.press('AddCreditCardAddNewCardButton2ID');
      await phone.back();
      await phone.shows('AddCreditCardPayPrimaryCardButtonID');
      await phone.back();
      await phone.press('TopUpTabRouteID');
      await phone.type('TopupCreditsInputAmountID', '5000');
      await phone.press('TopUpCreditsButtonID');
      await phone.press('AddCreditCardPayPrimaryCardButtonID');
      await closeResult(phone, 'Payment Successful');
      await phone.sees('Your balance is 18,000 IQD');
    },
    ordered: [],
    paid: ['TOP_UP 5000: CARD 5000'],
    left: 18_000,
  },
  {
    name: 'a booster that was left by a link to the top-up, which asks for an amount',
    who: WITH_CARD,
    walk: async phone => {
      await cardsAreKnown(phone);
      await chooseLargestBooster(phone);
      await confirmBooster(phone);
      await phone.shows('AddCreditCardPayPrimaryCardButtonID');
      await phone.page.evaluate(() => void (location.hash = 'topup'));
      await phone.type('TopupCreditsInputAmountID', '5000');
    },
    ordered: [],
    paid: [],
    left: 12_500,
  },
  {
    name: 'a booster that the balance no longer covers: the refusal leads to the top-up',
    who: USUAL,
    walk: async (phone, person) => {
      await phone.press('homeDataBoostButtonID');
      await phone.sees('1,250 IQD');
      person.balance = 250;
      await confirmBooster(phone);
      await closeResult(phone, 'Payment Failure');
      await phone.sees('Top-up & pay');
      await phone.waitForButtons();
      await confirmBooster(phone);
      await lacks(phone, '1,000');
      await topUpByVouchers(phone, '5000');
      await closeResult(phone, REDEEMED);
      await closeResult(phone, BOUGHT);
    },
    ordered: [['702'], ['702']],
    paid: ['TOP_UP 1000: VOUCHER 5000', 'BOOSTER 1250: BALANCE 1250'],
    left: 4250,
  },
  {
    name: 'three months that the balance no longer covers: the same',
    who: USUAL,
    open: openWith({ balance: 39_000 }),
    walk: async (phone, person) => {
      await chooseThreeMonths(phone);
      person.balance = 14_000;
      await confirmNextMonth(phone);
      await closeResult(phone, 'Something went wrong');
      await phone.sees('You don’t have enough balance');
      await phone.waitForButtons();
      await confirmNextMonth(phone);
      await lacks(phone, '25,000');
      await topUpByVouchers(phone, '2500');
      await closeResult(phone, REDEEMED);
      await closeResult(phone, SAVED);
    },
    ordered: [
      ['513', '547'],
      ['513', '547'],
    ],
    paid: ['TOP_UP 25000: VOUCHER 25000', 'PLAN 39000: BALANCE 39000'],
    left: 1000,
  },
  {
    name: 'three months that a bonus alone does not pay',
    who: USUAL,
    open: openWith({ balance: 0, bonus: 40_000 }),
    walk: async phone => {
      await askForThreeMonths(phone);
      await topUpByCard(phone, '39,000');
      await closeResult(phone, SAVED);
    },
    ordered: [['513', '547']],
    paid: ['TOP_UP 39000: CARD 39000', 'PLAN 39000: BALANCE 39000'],
    left: 44_000,
  },
  {
    name: 'in debt, the plan of the home screen',
    who: '7701000108',
    walk: async (phone, person) => {
      await phone.press('YourPreviousPlanResubscribeTextID');
      await beRefused(phone);
      await phone.press('YourPreviousPlanResubscribeTextID');
      await topUpByCard(phone, '35,000');
      await phone.sees(BOUGHT);
      assert.equal(person.plan?.status, 'active');
    },
    ordered: [['480'], ['480']],
    paid: ['TOP_UP 35000: CARD 35000', 'PLAN 15000: BALANCE 15000'],
    left: 4000,
  },
  {
    name: 'in debt, a new plan of three months',
    who: NO_PLAN,
    open: openWith({ balance: -50_000 }),
    walk: async (phone, person) => {
      await phone.press('YourPreviousPlanChooseAnotherPlanBtn');
      await pressTab(phone, '3 Months');
      await phone.press('PlanScrollerTopAndSubscribeID');
      await beRefused(phone);
      await phone.sees('Top-up & Subscribe');
      await phone.waitForButtons();
      await phone.press('PlanScrollerTopAndSubscribeID');
      await topUpByCard(phone, '89,000');
      await phone.sees(BOUGHT);
      assert.equal(person.plan?.combinationId, '102');
    },
    ordered: [
      ['547', '480'],
      ['547', '480'],
    ],
    paid: ['TOP_UP 89000: CARD 89000', 'PLAN 39000: BALANCE 39000'],
    left: 4000,
  },
  {
    name: 'in debt, a booster',
    who: USUAL,
    open: openWith({ balance: -5000 }),
    walk: async phone => {
      await phone.press('homeDataBoostButtonID');
      await phone.sees('Your balance is 0 IQD');
      await phone.press('PlanBoosterPayNowButton');
      await phone.sees('You need to top-up 6,250 IQD to complete this transaction');
      await phone.press('PlanBoosterConfirmButton');
      await topUpByCard(phone, '6,250');
      await phone.sees(BOUGHT);
    },
    ordered: [['702']],
    paid: ['TOP_UP 6250: CARD 6250', 'BOOSTER 1250: BALANCE 1250'],
    left: 800,
  },
  {
    name: 'in debt, an add-on',
    who: '7701000204',
    open: openWith({ balance: -5000, promotions: [] }),
    walk: async phone => {
      await phone.press('homeManageAddonBtnId');
      await tick(phone, 'Extra data 10GB');
      await phone.press('manageAddonConfirmButtonID');
      await topUpByCard(phone, '17,000');
      await phone.sees(BOUGHT);
    },
    ordered: [['603']],
    paid: ['TOP_UP 17000: CARD 17000', 'ADD_ON 12000: BALANCE 12000'],
    left: 2000,
  },
  {
    name: 'add-ons, by a new card: exactly what was confirmed, with one check of the cinema',
    who: '7701000204',
    walk: async phone => {
      await phone.press('vedizAruvurOfferModalButtonId');
      await tick(phone, 'Cinema ticket');
      await tick(phone, 'Extra data 10GB');
      await pickRoaming(phone, 'egypt');
      await phone.press('manageAddonConfirmButtonID');
      await topUpByCard(phone, '5,500');
      await closeResult(phone, BOUGHT);
      await closeResult(phone, 'You will receive the promo code');
      await phone.shows('homeAddonsNameTextID');
      await phone.sees('A week abroad');
      assert.equal(phone.backend.received('/promotion/eligibility/').length, 1);
    },
    ordered: [['603', '620', '612']],
    paid: [
      'TOP_UP 5500: CARD 5500',
      'ADD_ON 12000: BALANCE 12000',
      'ADD_ON 6000: BALANCE 6000',
      'ADD_ON 7500: BALANCE 7500',
    ],
    left: 800,
  },
  {
    name: 'a SIM swap, by a voucher',
    who: '7701001107',
    open: reachPayment,
    walk: async phone => {
      await phone.press('SimSwapBalancePressID');
      await phone.sees('You will need to top-up 3,800 IQD');
      await phone.press('TopUpSimSwapID');
      await topUpByVouchers(phone, '5000');
      await phone.press('PaymentSuccessNextID');
      await phone.shows('SimSwapRgstrtionCompleteAknowTitleTextID');
      assert.equal(phone.backend.book.orders.filter(({ type }) => type === 'SIM_SWAP').length, 1);
    },
    ordered: [],
    paid: ['TOP_UP 3799.5: VOUCHER 5000', 'SIM_SWAP 5000: BALANCE 5000'],
    left: 1450.5,
  },
  {
    name: 'a SIM swap that a bonus alone does not pay, and that fails after its voucher',
    who: '7701001107',
    open: (phone, number) => {
      Object.assign(phone.backend.state.find(number)!, { balance: 0, bonus: 5000 });
      return reachPayment(phone, number);
    },
    walk: async phone => {
      await phone.press('SimSwapBalancePressID');
      await phone.press('TopUpSimSwapID');
      await lacks(phone, '5,000');
      await phone.settle();
      phone.backend.steer({ path: '/productorder', method: 'POST', status: 400 });
      await topUpByVouchers(phone, '5000');
      await phone.sees(NOT_BOUGHT);
      await dismissAlert(phone);
      await phone.shows('menu-SIM_SWAP');
    },
    ordered: [],
    paid: ['TOP_UP 5000: VOUCHER 5000'],
    left: 10_250,
  },
];

const pageOfBook = (phone: Phone, number: string) => {
  const { orders, payments, balance, bonus } = phone.backend.book.of(number);
  const paymentsOf = (id: number) =>
    payments.filter(({ orderId }) => orderId === id).map(({ method, amount }) => `${method} ${amount}`);
  const paid = orders
    .filter(({ id }) => paymentsOf(id).length)
    .map(({ id, type, amount, state }) =>
      state === 'PAID' ? `${type} ${amount}: ${paymentsOf(id).join(', ')}` : `${type} ${state}`,
    );
  return { paid, left: balance + bonus };
};

for (const { name, who, open = openAs, walk, ...wanted } of cases) {
  journey(name, async phone => {
    await walk(phone, await open(phone, who));
    assert.deepEqual({ ordered: orderedItems(phone), ...pageOfBook(phone, who) }, wanted);
  });
}
