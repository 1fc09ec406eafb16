import assert from 'node:assert/strict';
import { exchanged } from '../local-backend/services/exchange';
import { journey, type Phone, rightToLeft } from './harness';
import { openSetting } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs } from './signedIn';

const exchanges = (phone: Phone) =>
  phone.backend.received('/asset-exchange').filter(({ method }) => method === 'POST');

// The banner never stands still.
const openFromBanner = (phone: Phone) => phone.find('AssetExchangeButtonID').dispatchEvent('click');

const openFromMenu = (phone: Phone) => openSetting(phone, 'ASSET_EXCHANGE');

const proceed = async (phone: Phone) => {
  await phone.press('AssetExchangeNextButtonID');
  await phone.press('ConfirmButtonID');
};

journey('minutes become data, and the home screen tells of it for a while', async phone => {
  const person = await openAs(phone, '7701001101');
  await openFromBanner(phone);
  await phone.sees('Data 0.30GB');
  for (let times = 0; times < 4; times += 1) await phone.press('AssetExchangePlusButtonID');
  await phone.sees('1GB data');
  await phone.press('AssetExchangeNextButtonID');
  await phone.sees('1.30GB & 190Mins');
  await phone.press('ConfirmButtonID');
  await phone.sees('You have successfully exchanged 50Mins of your voice with 1GB data');
  await phone.page.clock.install();
  await phone.press('DismissButtonID');

  await phone.sees(/^190/);
  await phone.sees('You have successfully exchanged');
  await openFromMenu(phone);
  await phone.sees('Data 1.30GB');
  assert.equal(await phone.find('DismissButtonID').count(), 0);
  await phone.page.clock.fastForward(10_000);
  await phone.back();
  await phone.until(async () => !(await phone.page.getByText('You have successfully exchanged').count()));
  assert.deepEqual(
    exchanges(phone).map(({ body }) => JSON.parse(body)),
    [{ msisdn: person.phoneNo, voiceCharge: 50, dataGrant: 1 }],
  );
});

journey('data becomes minutes up to the limit of the period, in Arabic', async phone => {
  const person = await openAs(phone, '7701001102', rightToLeft);
  await openFromBanner(phone);
  await phone.shows('AssetExchangeNextButtonID');
  const slider = phone.find('rangeSliderID');
  await slider.click({ position: { x: (await slider.boundingBox())!.width - 2, y: 12 } });
  await phone.press('AssetExchangeNextButtonID');
  await phone.sees('4GB & 256Mins');
  await phone.press('ConfirmButtonID');
  await phone.shows('DismissButtonID');
  await tapBesideSheet(phone);
  await phone.hides('AssetExchangeNextButtonID');
  await phone.sees(/^256/);
  assert.equal(exchanged(person).data, 5);
});

journey('a refused exchange says so and goes back', async phone => {
  const person = await openAs(phone, '7701001104');
  // Without its limits nothing can be chosen.
  phone.backend.steer({ path: `/asset-exchange/${person.phoneNo}`, status: 500 });
  await openFromBanner(phone);
  await phone.page.getByText('Retry').click();
  await phone.page.getByRole('radio', { name: 'Data to Voice' }).click();
  await phone.sees('2Mins voice call');
  await proceed(phone);
  await phone.sees('Oops! Technical glitch');
  await tapBesideSheet(phone);
  await phone.hides('AssetExchangeNextButtonID');
  assert.deepEqual([exchanges(phone).length, exchanged(person).data], [1, 0]);
});

journey('an exchange without an answer is not sent again, and its result shows at home', async phone => {
  const person = await openAs(phone, '7701001101');
  await openFromBanner(phone);
  phone.backend.steer({ path: '/asset-exchange', method: 'POST', loseAnswer: true });
  await proceed(phone);
  await phone.sees('We could not confirm the exchange');
  await tapBesideSheet(phone);
  await phone.hides('AssetExchangeNextButtonID');
  await phone.sees(/^230/);
  assert.deepEqual([exchanges(phone).length, exchanged(person).voice], [1, 10]);
});
