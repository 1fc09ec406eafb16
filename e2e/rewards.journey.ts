import assert from 'node:assert/strict';
import { journey, type Phone, rightToLeft } from './harness';
import { openSetting } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs, signInFromStart } from './signedIn';

const WITH_FRIENDS = '7701001201';
const STATISTICS = '/promotion/referral/details';

const openInviteTab = (phone: Phone) => phone.press('InviteFrndsMainScreenID');
const textOf = (phone: Phone, part: string) => phone.find(`InviteFriendsMainScreen${part}ID`).innerText();
const clipboard = (phone: Phone) => phone.page.evaluate(() => navigator.clipboard.readText());

for (const [language, start, credits] of [
  ['English', {}, '48,000 IQD'],
  ['Arabic', rightToLeft, '48,000 دينار'],
] as const) {
  journey(`the invite tab shows the code, the credits and every friend, in ${language}`, async phone => {
    await openAs(phone, WITH_FRIENDS, start);
    await openInviteTab(phone);
    await phone.sees('TAZU1201');
    assert.deepEqual([await textOf(phone, 'ListCount'), await textOf(phone, 'Price')], ['12', credits]);
    await phone.picture(`invite-${language}`);
    await phone.press('InviteFriendsMainScreenToggleID');
    await phone.shows('InviteFriendsMainScreenPointTitleTextID');
    await phone.picture(`invite-steps-${language}`);
    // Whoever has no name has his number.
    await phone.sees('077\u00a009\u00a0000\u00a0004');
    await phone.page.getByText('Mustafa').scrollIntoViewIfNeeded();
    await phone.picture(`invite-friends-${language}`);
  });
}

journey('the link "invite" opens the steps for who has invited nobody; he copies and shares', async phone => {
  await openAs(phone, '7701000001');
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await phone.sees(/Your balance/);
  await phone.page.evaluate(() => void (location.hash = 'invite'));
  await phone.sees('Share this code with a friend');

  await phone.press('copyReferralCodeId');
  await phone.sees('Referral code copied');
  assert.equal(await clipboard(phone), 'TAZU0001');
  await phone.hides('copiedReferralMsg');

  // This browser has no share sheet.
  await phone.press('InviteFriendsMainScreenSendInvitationID');
  await phone.shows('copiedReferralMsg');
  assert.match(await clipboard(phone), /use code "TAZU0001"/);
  await phone.press('backButton');
  await phone.sees(/Your balance/);
});

journey('statistics that fail lead back, and the next visit shows them', async phone => {
  await openAs(phone, WITH_FRIENDS);
  phone.backend.steer({ path: STATISTICS, status: 500 });
  await openInviteTab(phone);
  await phone.sees('Something went wrong');
  assert.ok(await phone.find('InviteFriendsMainScreenSendInvitationID').isDisabled());
  await tapBesideSheet(phone);
  await phone.hides('InviteFriendsMainScreenToggleID');

  await openInviteTab(phone);
  await phone.press('InviteFriendsMainScreenToggleID');
  await phone.sees('TAZU1201');
});

journey(
  'while the profile cannot be read, no code is called invalid and no page stays empty',
  async phone => {
    const outage = { path: '/users/profile', status: 500, always: true };
    phone.backend.steer(outage);
    await openAs(phone, WITH_FRIENDS);
    await openSetting(phone, 'PROMO_SETTINGS');
    await phone.type('PromoCode', 'EID+ALL');
    await phone.press('SubmitPromoCode');
    await phone.page.getByRole('alert').filter({ hasText: 'Something went wrong' }).waitFor();

    await openInviteTab(phone);
    await phone.sees('Something went wrong');
    await tapBesideSheet(phone);
    await phone.settle();
    outage.path = 'is over';
    await openInviteTab(phone);
    await phone.sees('TAZU1201');
  },
);

journey(
  'a purchase wins a play, which is offered once and played on a page of another origin',
  async phone => {
    await openAs(phone, '7701001202');
    await phone.press('homeDataBoostButtonID');
    await phone.press('PlanBoosterPayNowButton');
    await phone.press('PlanBoosterConfirmButton');
    await phone.shows('BttmshtPaymentSuccessID');
    await tapBesideSheet(phone);

    await phone.sees('You got a scratch!');
    await phone.picture('game-offer');
    const polls = () => phone.backend.received('banner=false').length;
    const found = polls();
    phone.backend.steer({ path: 'banner=false', status: 500, body: { message: 'down' } });
    await phone.until(() => polls() > found);
    await phone.press('GamificationPlayButtonID');
    await phone.page.frameLocator('iframe').getByText('Back to the app').click();
    await phone.page.locator('iframe').waitFor({ state: 'detached' });
    assert.equal(phone.backend.received('banner=true').length, 0);

    // A page that does not come can be left.
    phone.backend.steer({ path: '/outside/game', delay: 30_000 });
    await phone.page.getByText('Enter', { exact: true }).click();
    await phone.page.locator('iframe').waitFor();
    await phone.press('GamificationCloseID');
    await phone.page.locator('iframe').waitFor({ state: 'detached' });
  },
);

journey('a play that was found during the game is not offered after it', async phone => {
  const polls = () => phone.backend.received('banner=false').length;
  const body = { webviewUrl: `${phone.backend.url}/outside/game` };
  const answer = phone.backend.hold({ path: 'banner=false', body });
  await openAs(phone, '7701001202');
  await phone.until(polls);
  await phone.page.getByText('Enter', { exact: true }).click();
  await phone.page.frameLocator('iframe').getByText('Back to the app').waitFor();
  const before = polls();
  answer();
  await phone.leaveAlone(2500);
  assert.equal(polls(), before);
  await phone.page.frameLocator('iframe').getByText('Back to the app').click();
  await phone.page.locator('iframe').waitFor({ state: 'detached' });
  await phone.leaveAlone();
  assert.equal(await phone.page.getByText('You got a scratch!').count(), 0);
});

journey(
  'the next subscriber sees nothing of the former one, also when his own statistics fail',
  async phone => {
    await openAs(phone, WITH_FRIENDS);
    await openInviteTab(phone);
    await phone.sees('TAZU1201');
    await phone.press('SettingsTabRouteID');
    await phone.press('menuSignOut');
    await phone.page.getByRole('dialog').getByText('Yes').click();

    await signInFromStart(phone, '7701000001');
    phone.backend.steer({ path: STATISTICS, status: 500 });
    await openInviteTab(phone);
    await phone.sees('Something went wrong');
    assert.equal(await phone.page.getByText(/TAZU1201|Zainab/).count(), 0);
  },
);

for (const [language, start, row, unconfirmed] of [
  ['English', {}, 'Promo code', 'We could not confirm your code'],
  ['Arabic', rightToLeft, 'رمز الخصم', 'لم نتمكن من تأكيد الرمز'],
] as const) {
  journey(`a promo code whose answer is lost is not called invalid, in ${language}`, async phone => {
    await openAs(phone, '7701000001', start);
    await openSetting(phone, 'PROMO_SETTINGS');
    phone.backend.steer({ path: '/coupon/redeem', loseAnswer: true });
    await phone.type('PromoCode', 'EID+ALL');
    await phone.press('SubmitPromoCode');
    await phone.sees(unconfirmed);
    await phone.picture(`promo-unconfirmed-${language}`);
    assert.equal(phone.backend.received('/coupon/redeem').length, 1);
    assert.equal(phone.backend.book.of('7701000001').balance, 17_500);
  });

  journey(`a promo code is refused, then a good one is redeemed once, in ${language}`, async phone => {
    await openAs(phone, '7701000001', start);
    await phone.press('SettingsTabRouteID');
    await phone.page.getByText(row, { exact: true }).click();
    await phone.type('PromoCode', 'NOPE');
    assert.ok(await phone.find('SubmitPromoCode').isDisabled());
    await phone.type('PromoCode', 'NOPE1');
    await phone.press('SubmitPromoCode');
    await phone.page.getByRole('alert').filter({ hasText: /./ }).waitFor();
    await phone.picture(`promo-refused-${language}`);

    const release = phone.backend.hold({ path: '/coupon/redeem' });
    await phone.type('PromoCode', '\u2066EID+ALL\u2069 ');
    await phone.find('PromoCode').press('Enter');
    await phone.find('PromoCode').press('Enter');
    release();
    await phone.sees(/60.*1\.5.*5000/);
    await phone.picture(`promo-granted-${language}`);
    await tapBesideSheet(phone);
    await phone.sees(/17,500/);

    assert.equal(phone.backend.received('/coupon/redeem').length, 2);
    assert.equal(phone.backend.book.of('7701000001').balance, 17_500);
  });
}

journey('a code that is granted after its screen was left is shown at the next visit', async phone => {
  await openAs(phone, '7701000001');
  await openSetting(phone, 'PROMO_SETTINGS');
  const release = phone.backend.hold({ path: '/coupon/redeem' });
  await phone.type('PromoCode', 'EID+ALL');
  await phone.press('SubmitPromoCode');
  const answer = phone.page.waitForResponse(/coupon\/redeem/);
  await phone.press('backButton');
  release();
  await answer;
  await phone.press('menu-PROMO_SETTINGS');
  await phone.sees('Hooray!');
  await tapBesideSheet(phone);
  await phone.sees(/17,500/);
});
