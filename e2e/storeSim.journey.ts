import assert from 'node:assert/strict';
import { STORE_SIMS } from '../local-backend/services/storeSims';
import { holdBeforeCamera } from './camera';
import { journey, type Phone } from './harness';
import { choosePlan, seenHint, shownNumber } from './joining';
import { agree, enterCode, enterNumber } from './movingNumber';
import { fillForm } from './signUp';
import { stored } from './storage';

const CHECK = '/inventory/sim/validate';

const openSheet = async (phone: Phone) => {
  await phone.open({ stored: seenHint });
  await phone.press('activateMySimBtnId');
  await phone.press('qeloWelcomeScreenNextButtonID');
  await phone.press('BttmSheetVerifyFirstTextInput');
};

journey('a typed eSIM goes into the cart and into the account', async phone => {
  await openSheet(phone);
  // As some cards print it, with a digit to check the others.
  await phone.page.keyboard.insertText(`${STORE_SIMS.checkPending}1`);
  await phone.sees('You have entered a wrong SIM code');
  assert.equal(await phone.find('BttmSheetVerifyFirstTextInput').inputValue(), '8996');
  await phone.press('verifySimErrorDismissID');
  phone.backend.steer({ path: CHECK, status: 500 });
  await phone.page.keyboard.type(STORE_SIMS.eSim.replace('8', '٨'));
  await phone.sees('Something went wrong');
  await phone.page.getByRole('button', { name: 'Try again' }).click();

  await phone.sees('You have selected an eSIM for 10,000 IQD');
  assert.equal(phone.backend.received(CHECK).length, 3);
  await phone.press('activateSelectedEsimGotItButtonTestId');
  await choosePlan(phone, '10,000');
  await phone.press('byopNextId');
  await fillForm(phone, 'Lana Sharif', 'lana@example.org');
  await phone.press('acNextId');
  await phone.press('acCompletedNextId');
  await phone.shows('checkoutTotalAmtTextId');

  const sim = phone.backend.state
    .find('lana@example.org')!
    .cart!.items.find(item => item.productType === 'SIM');
  assert.deepEqual(sim?.productDetail, { eSIM: 'true' });
  assert.equal(JSON.parse(phone.backend.received('/user/activate/v2')[0].body).iccid, STORE_SIMS.eSim);
});

journey('a refused bar code pauses the reading; one for a Kivo number leads to its entry', async phone => {
  await openSheet(phone);
  await holdBeforeCamera(phone, 'no SIM & more');
  await phone.press('BttmSheetVerifyScamCodeButton');
  await phone.shows('qeloSimScanningScreenInvalidBarcodeTextID');
  await holdBeforeCamera(phone, ` ${STORE_SIMS.portIn} `);
  await phone.leaveAlone(1000);
  assert.equal(phone.backend.received(CHECK).length, 1);

  await phone.press('qeloSimScanningScreenErrorDismissID');
  await phone.shows('kivoNumberDigitsId');
  assert.equal(await stored(phone, 'SIM_ICCID'), STORE_SIMS.portIn);
  await phone.until(async () => !(await phone.page.getByTestId('scanner').count()));

  await enterNumber(phone, '7712345678');
  await agree(phone);
  await enterCode(phone);
  await phone.shows('defaultMsisdnID');
  assert.equal(await shownNumber(phone), '07712345678');
  await phone.until(() => phone.backend.received().some(({ body }) => body.includes('KIVO_MNP_QELO_SIM')));

  for (const top of ['defaultMsisdnID', 'otpRetryCodeID']) {
    await phone.back();
    await phone.hides(top);
  }
  await phone.leaveAlone();
  await phone.back();
  await phone.shows('qeloWelcomeScreenNextButtonID');
});

journey('whoever goes on with the first code is not led back by the answer to "Resend code"', async phone => {
  await openSheet(phone);
  await phone.page.keyboard.type(STORE_SIMS.portIn);
  await phone.shows('kivoNumberDigitsId');
  await phone.page.clock.install();
  await enterNumber(phone, '7712345678');
  await agree(phone);
  await phone.page.clock.runFor(32_000);
  const release = phone.backend.hold({ path: '/mnp/validateSubscriber' });
  await phone.press('otpRetryResendButtonId');
  await enterCode(phone);
  await phone.shows('defaultMsisdnID');
  release();
  await phone.leaveAlone();
  assert.equal(await phone.page.getByTestId('kivoAgreementNextId').count(), 0);
});
