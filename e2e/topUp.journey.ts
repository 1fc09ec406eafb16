import assert from 'node:assert/strict';
import { confirmBooster, topUpByVouchers } from './buying';
import { holdBeforeCamera } from './camera';
import { journey, type Phone, rightToLeft } from './harness';
import { addVoucher } from './paying';
import { closeResult } from './sheets';
import { openAs } from './signedIn';

const USUAL = '7701000001';
const PAID = 'Your payment has been successfully processed';

const ordersOf = ({ backend }: Phone, number = USUAL) =>
  backend.book.of(number).orders.map(({ type, amount, state }) => [type, amount, state]);

const openVouchers = async (phone: Phone) => {
  await phone.press('TopUpTabRouteID');
  await phone.press('TopUpHomeScreenOption3ID');
};

const askForBooster = async (phone: Phone) => {
  phone.backend.state.find(USUAL)!.balance = 0;
  await openAs(phone, USUAL);
  await phone.press('homeDataBoostButtonID');
  await phone.sees('1,250 IQD');
  await confirmBooster(phone);
  await phone.sees('You need to top-up at least 1,250 IQD');
};

journey('the balance is topped up with two vouchers', async phone => {
  await openAs(phone, USUAL);
  await openVouchers(phone);
  await addVoucher(phone, '5000000000000001');
  // The second one is only typed: it is checked before anything is paid. In Arabic many begin in the last box, on the left.
  await phone.page.getByTestId('VoucherInputBoxID').last().click();
  // The fourth digit is corrected when the cursor stands in the next box already.
  await phone.page.keyboard.type('1009');
  await phone.page.keyboard.press('Backspace');
  await phone.page.keyboard.type('0000000000001');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await phone.sees('1000000000000001');
  await phone.press('VoucherViewOnPayWithVoucherID');
  await closeResult(phone, '750 IQD added to your wallet');
  await phone.sees('Your balance is 28,250 IQD');
  const { balance, bonus, orders } = phone.backend.book.of(USUAL);
  assert.deepEqual([balance, bonus, orders.map(({ amount }) => amount)], [27_500, 750, [15_750]]);
});

const ABOVE_KEYBOARD = 440;
const keyboards = {
  /** As in most phones' browsers: only the part of the page that is in view gets lower. */
  'lies on the page': ({ page }: Phone) =>
    page.evaluate(height => {
      Object.defineProperty(visualViewport, 'height', { value: height });
      visualViewport!.dispatchEvent(new Event('resize'));
    }, ABOVE_KEYBOARD),
  /** As in the browser of another app. */
  'makes the page lower': ({ page }: Phone) => page.setViewportSize({ width: 375, height: ABOVE_KEYBOARD }),
};

for (const [place, openKeyboard] of Object.entries(keyboards)) {
  journey(`the sheet for vouchers stays as high under a keyboard that ${place}`, async phone => {
    await openAs(phone, USUAL);
    await openVouchers(phone);
    await phone.page.getByTestId('VoucherInputBoxID').first().click();
    await openKeyboard(phone);
    await phone.page.keyboard.type('5000');
    await phone.leaveAlone();
    const isCovered = await phone.find('VoucherViewUseVoucherID').evaluate(button => {
      const { x, y, width, height } = button.getBoundingClientRect();
      return !button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
    assert.ok(!isCovered, '"Check voucher" is in sight');
  });
}

journey("a voucher is scanned although the browser's own reader knows no codes", async phone => {
  await openAs(phone, USUAL);
  // As on an Android phone without Google's services.
  await phone.page.addInitScript('window.BarcodeDetector = { getSupportedFormats: async () => [] }');
  await phone.restart();
  await holdBeforeCamera(phone, '5000000000000001');
  await openVouchers(phone);
  await phone.press('VoucherViewScanID');
  await phone.press('voucherUseItId');
  await phone.sees('5000000000000001');
});

for (const [language, start, text] of [
  ['English', undefined, 'We could not confirm your payment'],
  ['Arabic', rightToLeft, 'لم نتمكن من تأكيد عملية الدفع'],
] as const) {
  journey(`a voucher that may have been taken is not called refused, in ${language}`, async phone => {
    await openAs(phone, USUAL, start);
    await openVouchers(phone);
    await addVoucher(phone, '5000000000000001');
    phone.backend.steer({ path: '/my-plan/voucher', loseAnswer: true, always: true });
    await phone.press('VoucherViewOnPayWithVoucherID');
    await phone.sees(text);
    await phone.hides('VoucherViewOnPayWithVoucherID');
    await phone.picture(`voucher-unconfirmed-${language}`);
    assert.equal(phone.backend.book.of(USUAL).payments.length, 1);
  });
}

journey('a purchase that fails after its top-up does not ask for the money again', async phone => {
  await askForBooster(phone);
  phone.backend.steer({
    path: '/my-plan/user/',
    method: 'POST',
    status: 200,
    body: { status: { 702: 'FAIL' } },
  });
  await topUpByVouchers(phone, '5000');
  await closeResult(phone, PAID);
  await closeResult(phone, 'your purchase did not go through');
  await phone.hides('TopUpHomeScreenTopUpMsgID');

  await phone.back();
  await confirmBooster(phone);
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
    await topUpByVouchers(phone, '5000', '7777');
    await closeResult(phone, 'The following vouchers could not be used');
    await closeResult(phone, /processed successfully/);
    await phone.sees('Your balance is 4,000 IQD');
  },
);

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
