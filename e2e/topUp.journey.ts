import assert from 'node:assert/strict';
import { journey, type Phone } from './harness';
import { closeResult } from './sheets';
import { openAs } from './signedIn';

const USUAL = '7701000001';
const PAID = 'Your payment has been successfully processed';

const pin = (firstDigits: string, serial = 1) => firstDigits + String(serial).padStart(12, '0');

const payWithVouchers = async (phone: Phone, ...pins: string[]) => {
  await phone.press('TopUpHomeScreenOption3ID');
  for (const code of pins) {
    await phone.page.getByTestId('VoucherInputBoxID').first().fill(code);
    await phone.press('VoucherViewUseVoucherID');
    await phone.sees(code);
  }
  await phone.press('VoucherViewOnPayWithVoucherID');
};

const ordersOf = ({ backend }: Phone, number = USUAL) =>
  backend.book.of(number).orders.map(({ type, amount, state }) => [type, amount, state]);

/** Three months for next month cost 26,500 IQD more than the balance. */
const askForThreeMonths = async (phone: Phone) => {
  await openAs(phone, USUAL);
  await phone.press('homeManageNxtMonthId');
  await phone.page.getByRole('tab', { name: '3 Months' }).click();
  await phone.page.getByRole('group', { name: 'Data' }).getByTestId('itemScrollerUpID').click();
  await phone.press('ManageNextMonthPlanButtonSubmit');
  await phone.press('ManageNextMonthPlanButtonConfirm');
  await phone.sees('You need to top-up at least 26,500 IQD');
};

const askForBooster = async (phone: Phone) => {
  phone.backend.state.find(USUAL)!.balance = 0;
  await openAs(phone, USUAL);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
  await phone.sees('You need to top-up at least 1,250 IQD');
};

journey('the balance is topped up with two vouchers', async phone => {
  await openAs(phone, USUAL);
  await phone.press('TopUpTabRouteID');
  await payWithVouchers(phone, pin('5000'), pin('1000'));
  await closeResult(phone, '750 IQD added to your wallet');
  await phone.sees('Your balance is 28,250 IQD');
  const { balance, bonus, orders } = phone.backend.book.of(USUAL);
  assert.deepEqual([balance, bonus, orders.map(({ amount }) => amount)], [27_500, 750, [15_750]]);
});

journey('a purchase is paid for in two goes, and then goes on by itself', async phone => {
  await askForThreeMonths(phone);
  await payWithVouchers(phone, pin('2500'));
  await closeResult(phone, PAID);
  await phone.sees('You need to top-up at least 1,500 IQD');
  await payWithVouchers(phone, pin('5000'));
  await closeResult(phone, PAID);
  await closeResult(phone, 'Your changes for next month have been saved');
  await phone.sees('Your balance is 4,750 IQD');
  assert.deepEqual(ordersOf(phone), [
    ['TOP_UP', 26_500, 'PAID'],
    ['PLAN', 39_000, 'PAID'],
  ]);
});

journey('a purchase that fails after its top-up does not ask for the money again', async phone => {
  await askForBooster(phone);
  phone.backend.steer({
    path: '/my-plan/user/',
    method: 'POST',
    status: 200,
    body: { status: { 702: 'FAIL' } },
  });
  await payWithVouchers(phone, pin('5000'));
  await closeResult(phone, PAID);
  await closeResult(phone, 'Payment Failure');
  await phone.hides('TopUpHomeScreenTopUpMsgID');

  await phone.back();
  await phone.press('PlanBoosterPayNowButton');
  await phone.press('PlanBoosterConfirmButton');
  await closeResult(phone, /processed successfully/);
  await phone.sees('Your balance is 4,000 IQD');
  assert.deepEqual(ordersOf(phone), [
    ['TOP_UP', 1250, 'PAID'],
    ['BOOSTER', 1250, 'PAID'],
  ]);
});

journey(
  'vouchers get an order when the first one failed, and one that is refused holds up nothing',
  async phone => {
    phone.backend.steer({ path: '/productorder', method: 'POST', status: 500 });
    await askForBooster(phone);
    await closeResult(phone, /could not process your payment through voucher/);
    await payWithVouchers(phone, pin('5000'), pin('7777'));
    await closeResult(phone, 'The following vouchers could not be used');
    await closeResult(phone, /processed successfully/);
    await phone.sees('Your balance is 4,000 IQD');
  },
);

journey('the plan of the home screen is bought after vouchers, and told of once', async phone => {
  const person = await openAs(phone, '7701000003');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await phone.press('planBalanceSheetRenewalPaynowBtnId');
  await closeResult(phone, 'You don’t have enough balance');
  await phone.press('YourPreviousPlanResubscribeTextID');
  await payWithVouchers(phone, pin('2500'));
  await closeResult(phone, /processed successfully/);
  await phone.shows('homeManageNxtMonthId');
  assert.equal(person.plan?.status, 'active');
});

journey('an amount is checked, ordered and handed to the payment', async phone => {
  await openAs(phone, USUAL);
  await phone.press('TopUpTabRouteID');
  await phone.press('TopUpHomeScreenOption2ID');
  await phone.type('TopupCreditsInputAmountID', '999');
  await phone.sees('Minimum top-up amount is 1,000 IQD');
  await phone.page.getByRole('radio').first().click();
  await phone.hides('TopUpCreditsRequiredAmountErrorID');

  phone.backend.steer({ path: '/productorder', method: 'POST', status: 500 });
  await phone.press('TopUpCreditsButtonID');
  await phone.sees('Something went wrong. Please try again');
  await phone.page.getByRole('button', { name: 'OK' }).click();
  await phone.type('TopupCreditsInputAmountID', '12000');
  await phone.waitForButtons();
  assert.deepEqual(ordersOf(phone), []);
  await phone.press('TopUpCreditsButtonID');
  await phone.sees('Continue with movra');
  assert.deepEqual(ordersOf(phone), [['TOP_UP', 12_000, 'PENDING']]);
  const [quick, typed] = phone.backend
    .received('/productorder')
    .map(({ body }) => JSON.parse(body).finalPrice);
  assert.deepEqual([quick, typed], ['2000', '12000']);
});
