import assert from 'node:assert/strict';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { choosePlan, join, seenHint, shownNumber } from './joining';
import { agree, enterCode, enterNumber } from './movingNumber';
import { agreeToOrder } from './ordering';
import { payUnconfirmed } from './paying';
import { openAsNewcomer, signIn } from './signedIn';
import { stored } from './storage';

const MOVES = '7712345678';
const DROPPABLE = '7701000901';
const CHECK = '/mnp/validateSubscriber';
const MAPPING = '/user/msisdn/mapping';

const openEntry = async (phone: Phone, start?: Start) => {
  await join(phone, start);
  await phone.press('iwillchoosemyownNumId');
  await phone.press('kivoToTazuId');
};

const prove = async (phone: Phone, number: string, start?: Start) => {
  await openEntry(phone, start);
  await enterNumber(phone, number);
  await agree(phone);
  await enterCode(phone);
};

const isOffered = async (phone: Phone, number: string) => {
  await phone.hides('otpRetryCodeID');
  await phone.until(async () => (await shownNumber(phone)) === `0${number}`);
};

const holderOf = (phone: Phone, number: string) =>
  phone.backend.state.people.find(({ phoneNo }) => phoneNo === number)!;

journey('a Kivo number moves, and gets its first cart', async phone => {
  await openEntry(phone);
  await enterNumber(phone, '7501234567');
  await phone.press('kivoNumberCrossId');
  assert.equal(await phone.find('kivoNumberDigitsId').inputValue(), '');

  phone.backend.steer({ path: CHECK, status: 400, body: { status: 'A_REASON_OF_ITS_OWN' } });
  await phone.waitForButtons();
  await enterNumber(phone, MOVES);
  await phone.shows('kivoNumberCrossId');

  await phone.waitForButtons();
  await enterNumber(phone, MOVES);
  await agree(phone);
  await enterCode(phone);
  await isOffered(phone, MOVES);
  assert.equal(JSON.parse(phone.backend.received(MAPPING)[0].body).journeyType, 'JOIN_QELO');

  await choosePlan(phone, '10,000');
  await phone.press('byopNextId');
  await phone.shows('acSignupBtnId');
  await phone.until(() => holderOf(phone, MOVES).journey.journeyType === 'KIVO_MNP');
  assert.equal(holderOf(phone, MOVES).cart!.finalPayable, 10_000);
});

journey('the number may be typed and pasted as people write it, and deleted again', async phone => {
  await openEntry(phone);
  const fields = ['kivoNumberPrefixId', 'kivoNumberDigitsId'];
  const entered = async () =>
    (await Promise.all(fields.map(field => phone.find(field).inputValue()))).join(' ');

  for (const written of ['712345678', '7712345678', '07712345678', '009647712345678', '+964 771 234-5678']) {
    await phone.press('kivoNumberDigitsId');
    await phone.page.keyboard.type(written);
    assert.equal(await entered(), '7 12345678', written);
    for (let digits = 9; digits; digits -= 1) await phone.page.keyboard.press('Backspace');
    assert.equal(await entered(), ' ', written);
  }
  for (const field of fields) {
    for (const pasted of ['+964 771 234 5678', '7712345678']) {
      await phone.type(field, pasted);
      assert.equal(await entered(), '7 12345678', `${pasted} in ${field}`);
      await phone.type('kivoNumberDigitsId', '');
      await phone.type('kivoNumberPrefixId', '');
    }
  }
});

journey('in Arabic the number is typed in one go, in Arabic digits', async phone => {
  await openEntry(phone, rightToLeft);
  await phone.press('kivoNumberDigitsId');
  await phone.page.keyboard.type('٠٧٧١٢٣٤x٥٦٧٨');
  await phone.press('kivoNumberNextId');
  await agree(phone);
  await enterCode(phone);
  await isOffered(phone, MOVES);
});

journey('a wrong code, a failed registration, a new code, and the right one', async phone => {
  await openEntry(phone);
  await phone.page.clock.install();
  await enterNumber(phone, MOVES);
  await agree(phone);
  await enterCode(phone, '000000');
  await phone.sees('Code is not valid');

  phone.backend.steer({ path: MAPPING, status: 500 });
  await enterCode(phone);
  await phone.sees('Something went wrong');
  assert.equal(await phone.find('otpRetryCodeID').inputValue(), '');

  await phone.page.clock.runFor(32_000);
  await phone.press('otpRetryResendButtonId');
  await agree(phone);
  assert.equal(await phone.page.getByTestId('otpRetryTimerTextID').count(), 1);
  await enterCode(phone);
  await isOffered(phone, MOVES);
  assert.equal(phone.backend.received(CHECK).length, 2);
});

journey('a number that Kivo keeps gives way to a new one', async phone => {
  await prove(phone, '7710000019');
  await phone.sees('Dear customer, you have an Enterprise subscription');
  await phone.hides('kivoNumberDigitsId');
  await phone.press('mnpErrorJoinId');
  await phone.hides('mnpErrorJoinId');
  assert.match(await shownNumber(phone), /^07(?!710000019)\d{9}$/);
  assert.equal(phone.backend.received(MAPPING).length, 0);
});

journey('an earlier registration is dropped, at the second try', async phone => {
  await prove(phone, DROPPABLE);
  await phone.sees('nadia0901@example.com');
  phone.backend.steer({ path: '/user/deregister', status: 500 });
  await phone.press('parallelStartOverId');
  await phone.shows('BttmshtSomethingWentWrongID');
  await phone.back();
  await phone.hides('BttmshtSomethingWentWrongID');

  await phone.press('parallelStartOverId');
  await isOffered(phone, DROPPABLE);
  assert.equal(phone.backend.state.find(DROPPABLE), undefined);
  assert.equal(await stored(phone, 'USER_ID'), holderOf(phone, DROPPABLE).user);
});

journey('a registration that fails after the earlier one was dropped ends the wait', async phone => {
  await prove(phone, DROPPABLE);
  await phone.shows('parallelStartOverId');
  const release = phone.backend.hold({ path: MAPPING, status: 500 });
  await phone.press('parallelStartOverId');
  await phone.back();
  await phone.leaveAlone();
  await phone.sees('Please Wait');
  release();
  await phone.hides('Outside');
  await phone.sees('Something went wrong');
});

journey('an earlier registration that is paid for can only be signed in to', async phone => {
  await prove(phone, '7701000903');
  assert.ok(await phone.find('parallelStartOverId').isDisabled());
  await phone.press('parallelSignInId');
  assert.equal(await phone.find('loginEmailId').inputValue(), 'salma0903@example.com');
  await phone.back();
  await phone.shows('orderNewSimBtnId');
});

journey('an earlier registration that this phone may have paid for can only be signed in to', async phone => {
  const { user, phoneNo, emailId } = await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', journeyType: 'KIVO_MNP' },
    { hasClock: true, stored: seenHint },
    { kyc: { personalDetailsVerificationStatus: 'ACCEPTED' } },
  );
  await agreeToOrder(phone);
  const outage = await payUnconfirmed(phone);
  await phone.back();
  await phone.page.getByRole('button', { name: 'Log out' }).click();

  await phone.press('orderNewSimBtnId');
  await phone.press('notEnableLocationBtnId');
  await phone.press('iwillchoosemyownNumId');
  await phone.press('kivoToTazuId');
  await enterNumber(phone, phoneNo);
  await agree(phone);
  await enterCode(phone);
  assert.ok(await phone.find('parallelStartOverId').isDisabled());

  outage.path = 'is over';
  await phone.press('parallelSignInId');
  await signIn(phone, emailId);
  await phone.shows('checkoutTotalAmtTextId');
  await phone.restart();
  await phone.sees('Thank you for your order!');
  const { payments } = phone.backend.book.of(user);
  assert.deepEqual(
    payments.map(({ method, amount }) => [method, amount]),
    [['WALLET', 15_000]],
  );
});
