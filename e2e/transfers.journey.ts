import assert from 'node:assert/strict';
import { topUpByVouchers } from './buying';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { dismissAlert } from './settings';
import { closeResult, tapBesideSheet } from './sheets';
import { openAs } from './signedIn';

const SENDER = '7701000801';
const FRIEND = '7701000803';
const NUMBER_FIELD = 'TransferNumberInputPlchldrID';

const openTransfer = async (phone: Phone, kind: 'Credit' | 'Data', sender = SENDER, start?: Start) => {
  await openAs(phone, sender, start);
  await phone.press(`homeTransfer${kind}BtnId`);
};

const slideUp = async (phone: Phone, steps: number) => {
  await phone.find('TransferInfoID').click({ trial: true });
  for (let step = 0; step < steps; step += 1) await phone.page.getByRole('slider').press('ArrowRight');
};

const sendTo = async (phone: Phone, number: string) => {
  await phone.type(NUMBER_FIELD, number);
  await phone.press('TransferButtonID');
  await phone.press('TransferConfirmButton');
};

const closeSheet = async (phone: Phone) => {
  await tapBesideSheet(phone);
  await phone.hides('Outside');
};

const balances = ({ backend }: Phone) => [SENDER, FRIEND].map(number => backend.book.of(number).balance);
const posts = ({ backend }: Phone, path: string) =>
  backend.received(path).filter(({ method }) => method === 'POST');

for (const [language, start, number] of [
  ['English', undefined, `0${FRIEND}`],
  ['Arabic', rightToLeft, '٠٧٧٠١٠٠٠٨٠٣'],
] as const) {
  journey(`credit is sent with a wrong and then the right code, in ${language}`, async phone => {
    await openTransfer(phone, 'Credit', SENDER, start);
    await slideUp(phone, 4);
    await sendTo(phone, number);
    await phone.type('otpRetryCodeID', '111111');
    await phone.find('TransferOtpCloseKeyboardID').getByRole('alert').waitFor();
    assert.deepEqual(balances(phone), [23_750, 12_500]);

    await phone.type('otpRetryCodeID', '123456');
    await phone.shows('BttmshtPaymentSuccessID');
    await tapBesideSheet(phone);
    await phone.hides('TransferButtonID');
    await phone.sees(/18,500/);
    assert.deepEqual(balances(phone), [18_500, 17_500]);
  });
}

journey('who goes back from the code can send again, and ask for a new code', async phone => {
  await openTransfer(phone, 'Credit');
  await phone.page.clock.install();
  await phone.page.getByTestId('TransferContactViewID').nth(1).click();
  await phone.press('TransferButtonID');
  await phone.press('TransferConfirmButton');
  await phone.shows('otpRetryResendButtonId');
  await phone.back();
  await phone.hides('otpRetryResendButtonId');

  await phone.page.clock.runFor(2100);
  await phone.press('TransferButtonID');
  await phone.press('TransferConfirmButton');
  await phone.shows('otpRetryTimerTextID');
  await phone.page.clock.runFor(32_000);
  await phone.press('otpRetryResendButtonId');
  await phone.until(() => phone.backend.received(`/mnp/validateSubscriber`).length);
  await phone.type('otpRetryCodeID', '123456');
  await phone.sees('Your credit have been sent successfully!');
  assert.deepEqual(balances(phone), [22_500, 13_500]);
});

journey('credit whose answer is lost is sent once, and told as sent', async phone => {
  phone.backend.steer({ path: '/transfer/credit', method: 'POST', loseAnswer: true });
  await openTransfer(phone, 'Credit');
  await sendTo(phone, FRIEND);
  await phone.type('otpRetryCodeID', '123456');
  await phone.sees('Your credit have been sent successfully!');
  await tapBesideSheet(phone);
  await phone.sees('Your balance is 22,500 IQD');
  assert.equal(posts(phone, '/transfer/credit').length, 1);
});

for (const [language, start, text] of [
  ['English', undefined, 'We could not confirm your transfer'],
  ['Arabic', rightToLeft, 'لم نتمكن من تأكيد التحويل'],
] as const) {
  journey(
    `credit of which nothing is known is neither sent again nor called failed, in ${language}`,
    async phone => {
      phone.backend.steer({ path: '/transfer/credit', method: 'POST', hangUp: true });
      await openTransfer(phone, 'Credit', SENDER, start);
      await sendTo(phone, FRIEND);
      await phone.type('otpRetryCodeID', '123456');
      await phone.sees(text);
      await phone.picture(`transfer-unconfirmed-${language}`);
      await dismissAlert(phone);
      await phone.shows('homeTransferCreditBtnId');
      assert.deepEqual([posts(phone, '/transfer/credit').length, balances(phone)], [1, [23_750, 12_500]]);
    },
  );
}

journey('data is sent, and the receiver finds it on his line', async phone => {
  await openTransfer(phone, 'Data');
  await slideUp(phone, 6);
  await phone.type(NUMBER_FIELD, `+964 ${FRIEND}`);
  await phone.press('TransferButtonID');
  await phone.sees('1.4GB');
  await phone.find('TransferConfirmButton').dblclick();
  await phone.sees('Your data have been sent successfully!');

  const [gift, ...more] = posts(phone, '/transfer/gift/data');
  const { Attr, endTime } = JSON.parse(gift.body).OfferRequestArray[0];
  assert.deepEqual([more.length, Attr.DataCharge, Attr.TargetMSISDN], [0, '1433.6', FRIEND]);
  assert.match(endTime, /T.*Z$/);

  await openAs(phone, FRIEND);
  await phone.sees(/1\.4\s?GB/);
});

journey('data can be sent though the home screen could not read the plan', async phone => {
  phone.backend.steer({ path: '/usagedetails/', status: 500 });
  await openTransfer(phone, 'Data');
  await phone.sees(/You have [1-9].*GB available to send/);
});

journey('whoever tops up on the way to a transfer can send the new money at once', async phone => {
  await openTransfer(phone, 'Credit');
  await phone.sees(/23,750/);
  await phone.press('TopUpTabRouteID');
  await topUpByVouchers(phone, '5000');
  await closeResult(phone, 'added to your wallet');
  await phone.sees('You have up to 28,750 IQD to share');
});

journey('nothing goes to whoever cannot take it', async phone => {
  await openTransfer(phone, 'Data');
  await phone.page.clock.install();
  for (const [number, refusal, isKept] of [
    ['07709999999', 'This contact is not a Tazu Customer', false],
    ['07701000805', 'This line cannot receive a transfer at the moment', false],
    ['07701000806', /not eligible to receive data/, true],
  ] as const) {
    await sendTo(phone, number);
    await phone.sees(refusal);
    await closeSheet(phone);
    assert.equal((await phone.find(NUMBER_FIELD).inputValue()).replace(/\s/g, ''), isKept ? number : '');
    await phone.page.clock.runFor(2100);
  }

  await phone.press('TransferRemiveButtonID');
  await phone.type(NUMBER_FIELD, SENDER);
  await phone.press('TransferButtonID');
  await phone.sees(/You have entered your own number/);
  await closeSheet(phone);
  await phone.page.clock.runFor(2100);

  // A number abroad, whose last ten digits are those of a subscriber.
  await phone.press('TransferRemiveButtonID');
  await phone.press('TransferRemiveButtonID');
  await phone.page.locator('dialog input').first().fill('Aunt in Leeds');
  await phone.page.locator('dialog input').last().fill('+44 7701 000803');
  await phone.page.locator('dialog').getByText('OK').click();
  await phone.press('TransferButtonID');
  await phone.sees('This contact is not a Tazu Customer');
  assert.equal(phone.backend.received(`/usagedetails/${FRIEND}`).length, 0);
  assert.equal(posts(phone, '/transfer/gift/data').length, 1);
});

journey('who has shared all that he may is told when he can go on', async phone => {
  await openTransfer(phone, 'Credit', '7701000804');
  await phone.sees(/You have reached your credit sharing limit/);
  await phone.page
    .getByRole('dialog')
    .getByText(/^\d\d \w{3} \d{4}$/)
    .waitFor();
  await tapBesideSheet(phone);
  await phone.press('homeTransferDataBtnId');
  await phone.sees(/You have reached your data sharing limit/);
});

journey('an answer that does not say the gift went through is no success', async phone => {
  phone.backend.steer({ path: '/transfer/gift/data', status: 200, body: { ResponseList: [{ Result: 38 }] } });
  phone.backend.steer({ path: '/transfer/credit', status: 200, body: { ResponseList: [{ Result: 0 }] } });
  await openTransfer(phone, 'Data');
  await sendTo(phone, FRIEND);
  await phone.sees('Something went wrong');
  await tapBesideSheet(phone);

  await phone.press('homeTransferCreditBtnId');
  await sendTo(phone, FRIEND);
  await phone.type('otpRetryCodeID', '123456');
  await phone.page.getByRole('dialog').getByText('Something went wrong').waitFor();
});
