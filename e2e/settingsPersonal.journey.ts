import assert from 'node:assert/strict';
import { chosen } from '../local-backend/services/settings';
import { postal } from '../local-backend/services/userAddress';
import { encodePng } from '../scripts/png.mjs';
import { typeCode } from './codes';
import { journey, type Phone, rightToLeft } from './harness';
import { dismissAlert, openSetting, openSettingAs } from './settings';
import { tapBesideSheet } from './sheets';
import { isSignedIn, PASSWORD, signInAs, signInFromStart } from './signedIn';
import { storedCredential } from './storage';

const SARA = '7701000001';
const PERSONAL = 'PERSONAL_SETTINGS';

/** The size of the picture that a button shows, once it is a loaded one. */
const showsPicture = (phone: Phone, name: string, size: string) =>
  phone.until(async () => {
    const pictures = phone.page.getByRole('button', { name, exact: true }).locator('img[src^="blob:"]');
    const sizes = await pictures.evaluateAll(all =>
      all.map((picture: any) => `${picture.naturalWidth}x${picture.naturalHeight}`),
    );
    return sizes.includes(size);
  });

journey('name, avatar and own photo are seen at home, and after a restart', async phone => {
  const sara = await openSettingAs(phone, SARA, PERSONAL);
  await phone.press('nameEdit');
  await phone.type('nameInput', 'Sara & سارة');
  phone.backend.steer({ path: '/users/profile', method: 'POST', status: 500 });
  await phone.press('nameSave');
  await dismissAlert(phone);
  await phone.press('nameEdit');
  assert.equal(await phone.find('displayName').innerText(), 'Sara');
  await phone.press('nameSave');
  await phone.sees('Sara & سارة');
  assert.equal(chosen(sara).profile.displayName, 'Sara%20&%20%D8%B3%D8%A7%D8%B1%D8%A9');

  // The answer to the name does not close the choice of the picture.
  await phone.press('HomeTabRouteID');
  await phone.page.getByRole('button', { name: 'Choose your avatar' }).click();
  await phone.press('avatar-3');
  await phone.hides('avatar-3');
  await showsPicture(phone, 'Choose your avatar', '192x192');

  await openSetting(phone, PERSONAL);
  await phone.press('personalPicture');
  let choosers = 0;
  phone.page.on('filechooser', () => (choosers += 1));
  const [chooser] = await Promise.all([
    phone.page.waitForEvent('filechooser'),
    phone.find('avatarFromLibrary').dblclick(),
  ]);
  const upright = encodePng(Buffer.alloc(600 * 800 * 4, 255), 600, 800);
  await chooser.setFiles({ name: 'me.png', mimeType: 'image/png', buffer: upright });
  await phone.hides('avatarFromLibrary');
  assert.equal(choosers, 1);
  assert.equal(phone.backend.received('/master/avatars').filter(({ path }) => path.endsWith('s')).length, 1);

  await phone.restart();
  await phone.sees(/Sara & سارة/);
  await showsPicture(phone, 'Choose your avatar', '225x300');
});

const submitAddress = async (phone: Phone, address: string) => {
  await phone.type('newEmail', address);
  await phone.find('confirmEmail').click();
  await phone.type('confirmEmail', address);
  // The button is still inactive: the press leaves the field.
  await phone.find('emailSubmit').click({ force: true });
};

journey('the e-mail address is changed against both codes, and signs in', async phone => {
  await signInAs(phone, SARA);
  await openSetting(phone, PERSONAL);
  await phone.press('personalEmail');
  await submitAddress(phone, 'ali@example.com');
  await phone.sees(/already linked to an account/);
  await phone.waitForButtons();
  await submitAddress(phone, 'sara@throwaway.com');
  await phone.sees(/throwaway.com e-mail addresses are not secure/);
  await phone.waitForButtons();

  await submitAddress(phone, 'new@example.com');
  await typeCode(phone, '111111');
  await phone.sees('Code not valid, please try again');
  await phone.press('backButton');
  await submitAddress(phone, 'new@example.com');
  await phone.shows('otpRetryCodeID');
  assert.equal(await phone.page.getByText('Code not valid').count(), 0);
  await typeCode(phone, '123456');
  await phone.sees(/a code to your new email/);
  phone.backend.steer({ path: '/user/email', method: 'PUT', status: 400 });
  await typeCode(phone, '111111');
  await phone.sees('Code not valid, please try again');
  // A server that is away does not make the code wrong.
  phone.backend.steer({ path: '/user/email', method: 'PUT', status: 502, body: '<html>Bad gateway</html>' });
  await typeCode(phone, '123456');
  await dismissAlert(phone);
  // The change is made, and the app is not told.
  phone.backend.steer({ path: '/user/email', method: 'PUT', loseAnswer: true });
  await typeCode(phone, '123456');
  await phone.sees('You have changed your e-mail address successfully');
  assert.deepEqual(await storedCredential(phone), { username: 'new@example.com', password: PASSWORD });

  // The backend refuses a name for the old address.
  await phone.press('backButton');
  await phone.press('nameEdit');
  await phone.press('nameSave');
  await phone.until(() => phone.backend.received('/users/profile').some(({ method }) => method === 'POST'));
  await signInAs(phone, 'new@example.com');
  await isSignedIn(phone);
});

journey('a first address is saved without a point, then found by a search', async phone => {
  const sara = await openSettingAs(phone, SARA, PERSONAL);
  await phone.press('personalAddress');
  await phone.type('address-street', 'A');
  await phone.press('addressSubmit');
  await phone.sees('Please enter atleast 2 characters');
  await phone.type('address-street', 'Al-Rasheed');
  await phone.type('address-building', '12');
  await phone.waitForButtons();
  await phone.press('addressSubmit');
  await phone.sees('Your changes have been saved successfully');
  assert.deepEqual(postal(sara).address, {
    building: '12',
    street: 'Al-Rasheed',
    apartment: '',
    userId: sara.user,
  });
  await tapBesideSheet(phone);

  await phone.press('personalAddress');
  await phone.press('addressPin');
  await phone.type('addressSearch', 'Karrada');
  await phone.press('addressSuggestion');
  await phone.hides('addressSuggestion');
  await phone.press('addressNext');
  await phone.hides('addressNext');
  assert.match(await phone.find('addressLine').innerText(), /Karrada/);
  assert.equal(await phone.find('address-building').inputValue(), '');
  assert.equal(phone.backend.received('/geocode/').length, 0);
  assert.equal(phone.backend.received('/users/address?').length, 2);
});

journey('the pin is moved, and the address keeps what the screen does not know (ar)', async phone => {
  const person = await openSettingAs(phone, '7701000752', PERSONAL, rightToLeft);
  const before = Object.assign(postal(person).address!, { landmark: 'By the bridge' });
  await phone.page.context().grantPermissions(['geolocation']);
  // An empty form would be saved over the address that could not be read.
  phone.backend.steer({ path: '/users/address?', status: 500 });
  await phone.press('personalAddress');
  await phone.page.getByRole('button', { name: 'حاول مجدداً' }).click();
  await phone.press('addressPin');
  await phone.until(() => phone.find('addressSearch').inputValue());

  // "Next" comes before the address of the new point.
  phone.backend.steer({ path: '/geocode/', delay: 1000 });
  await phone.find('addressMap').hover();
  await phone.page.mouse.down();
  await phone.page.mouse.move(120, 380, { steps: 5 });
  await phone.page.mouse.up();
  await phone.until(() => phone.backend.received('/geocode/').length > 1);
  await phone.press('addressNext');
  await phone.type('address-building', 'Villa 7');
  phone.backend.steer({ path: '/users/address', status: 500 });
  await phone.press('addressSubmit');
  await dismissAlert(phone);
  await phone.waitForButtons();
  await phone.press('addressSubmit');
  await phone.shows('SuccessMsgID');

  const { latitude, longitude, landmark, country, building } = postal(person).address!;
  assert.deepEqual([landmark, country, building], ['By the bridge', before.country, 'Villa 7']);
  assert.ok(phone.backend.received('/geocode/').at(-1)!.path.includes(`${latitude},${longitude}`));
  assert.notEqual(longitude, before.longitude);
});

journey('the language changes only when the server has taken it', async phone => {
  const sara = await openSettingAs(phone, SARA, 'PREFERRED_LANGUAGE');
  phone.backend.steer({ path: '/users/preferences', status: 201, body: {} });
  await phone.press('language-ku');
  await phone.press('ConfirmButtonID');
  await dismissAlert(phone);
  await phone.press('language-ar');
  await phone.sees(/switch the app language to Arabic/);
  await phone.press('ConfirmButtonID');
  await phone.sees('الإعدادات');
  assert.equal(sara.languageCode, 'ar');
});

journey('the link for a new password signs out; so does the menu, for the next subscriber', async phone => {
  await openSettingAs(phone, SARA, PERSONAL);
  phone.backend.steer({ path: '/password', status: 500 });
  await phone.press('personalPassword');
  await phone.press('passwordLinkConfirm');
  await phone.sees('Something went wrong. Please try again');
  await tapBesideSheet(phone);
  await phone.press('personalPassword');
  await phone.press('passwordLinkConfirm');
  await phone.press('passwordLinkDismiss');

  await signInFromStart(phone, '7701000752');
  await phone.press('SettingsTabRouteID');
  await phone.press('menuSignOut');
  await phone.press('ConfirmButtonID');
  await signInFromStart(phone, SARA);
  await openSetting(phone, PERSONAL);
  assert.equal(await phone.find('displayName').innerText(), 'Sara');
  assert.equal(phone.backend.received('openid-connect/logout').length, 2);
});
