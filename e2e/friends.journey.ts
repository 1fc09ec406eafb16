import assert from 'node:assert/strict';
import type { Person } from '../local-backend/person';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { openSetting } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs } from './signedIn';

const ADD = 'friendsFamilySettingsAddFriendButtonId';
const CONFIRM = 'friendsFamilySettingsConfirmButtonId';

const numbersOf = ({ friends }: Person) => friends.members.map(({ msisdn }) => msisdn);

const openGroup = async (phone: Phone, number: string, start?: Start) => {
  const person = await openAs(phone, number, start);
  await openSetting(phone, 'FRIENDS_FAMILY_SETTINGS');
  return person;
};

const pick = async (phone: Phone, name: string, number: string) => {
  await phone.press(ADD);
  const fields = phone.page.locator('dialog input');
  await fields.first().fill(name);
  await fields.last().fill(number);
  await phone.page.keyboard.press('Enter');
};

const remove = async (phone: Phone, name: string) => {
  await phone.page.getByLabel(`Remove ${name}`).click();
  await phone.press('friendsFamilyRemoveFriendModalButtonId');
};

const save = async (phone: Phone) => {
  await phone.press(CONFIRM);
  await phone.press('friendsFamilyAddFriendModalButtonId');
};

journey('from the home screen to a confirmed list; who is no customer is invited', async phone => {
  const person = await openAs(phone, '7701000030');
  await phone.press('friendsFamilyAddFriendModalButtonId');
  await phone.sees('Welcome to your Pendra dashboard!');
  await pick(phone, 'Uncle Omar', '0790 111 2233');
  await phone.sees('7901112233');
  await phone.press('friendsFamilyInviteFriendModalButtonId');
  await phone.until(() => phone.backend.received('/user/invite').length);
  await phone.waitForButtons();
  await pick(phone, 'Sister', '+964 770 100 1101');
  await phone.sees('Change tokens: 4');
  await save(phone);
  await phone.sees('You have 4 changes left');
  await tapBesideSheet(phone);
  await phone.sees('Shirin Kamal');

  assert.deepEqual([numbersOf(person), person.friends.availableTokens], [['7701001101'], 4]);
  assert.deepEqual(JSON.parse(phone.backend.received('/user/invite')[0].body), {
    inviteeIdentifier: '7901112233',
  });
  await phone.press('backButton');
  await phone.hides(ADD);
  await phone.leaveAlone();
  await phone.shows('menu-FRIENDS_FAMILY_SETTINGS');
});

journey('unsaved changes are not left without a question', async phone => {
  const person = await openGroup(phone, '7701001105');
  await phone.shows(ADD);
  await remove(phone, 'Abd al-Rahman');
  await phone.hides('Outside');
  await phone.back();
  await phone.press('friendsFamilyBackConfirmModalButtonId');
  await phone.press('backButton');
  await phone.page.getByRole('dialog').getByText('Leave anyways').click();
  await phone.hides(ADD);
  assert.equal(numbersOf(person).length, 5);
});

journey(
  'after a failed confirmation Retry brings the whole list back, and the last token can be used',
  async phone => {
    const person = await openGroup(phone, '7701001105');
    await remove(phone, '100% Tariq');
    const release = phone.backend.hold({ path: '/cug/members', method: 'PUT', status: 500 });
    await save(phone);
    await phone.sees('Please Wait');
    await phone.page.keyboard.press('Escape');
    release();
    await phone.shows('ComponentGenericErrorID');
    await phone.page.getByText('Retry').click();
    await phone.sees('100% Tariq');
    assert.equal(await phone.find(CONFIRM).count(), 0);

    await phone.waitForButtons();
    await remove(phone, 'Maha Kamal');
    await pick(phone, 'Basim', '07701001106');
    await phone.sees('Change tokens: 0');
    await save(phone);
    await phone.shows('friendsFamilyNoTokenLeftModalTitleId');
    assert.deepEqual(numbersOf(person), [
      '7701001101',
      '7701001102',
      '7701001104',
      '7701001107',
      '7701001106',
    ]);
  },
);

journey('a confirmation that names nobody leaves the members that the server holds', async phone => {
  await openGroup(phone, '7701001105');
  await remove(phone, '100% Tariq');
  phone.backend.steer({ path: '/cug/members', method: 'PUT', body: {} });
  await save(phone);
  await phone.sees('100% Tariq');
});

journey('without the add-on the group offers it, in Arabic', async phone => {
  Object.assign(phone.backend.state.find('7701001101')!, {
    promotions: ['friends'],
    friends: { active: false, availableTokens: 0, members: [] },
  });
  await openAs(phone, '7701001101', rightToLeft);
  await phone.shows('friendsFamilyPromoModalButtonId');
  await tapBesideSheet(phone);
  await openSetting(phone, 'FRIENDS_FAMILY_SETTINGS');
  await phone.press('friendsFamilySettingsInfoId');
  await phone.press('friendsFamilyPromoModalButtonId');
  await phone.shows('manageAddonUpDownArrowID');
});
