import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import { journey, type Phone } from './harness';
import { pressAsNetworkGoes } from './network';

const languages = {
  en: { option: 'languageSelectorDropDownEnglishOption', join: 'Join us now!', direction: 'ltr' },
  ar: { option: 'languageSelectorDropDownArabicOption', join: 'انضم إلينا الآن!', direction: 'rtl' },
  ku: { option: 'languageSelectorDropDownKurdishOption', join: 'وەرە لەگەڵمان!', direction: 'rtl' },
};
type Language = keyof typeof languages;

const pick = async (phone: Phone, language: Language) => {
  await phone.press('languageDropdown');
  await phone.press(languages[language].option);
};

const countStarts = (phone: Phone) => {
  const count = { starts: 0 };
  phone.page.on('load', () => (count.starts += 1));
  return count;
};

const speaks = async (phone: Phone, language: Language) => {
  const { join, direction } = languages[language];
  await phone.sees(join);
  await phone.until(async () => (await phone.page.locator('html').getAttribute('dir')) === direction);
};

journey('each language changes into each other with one restart, also on a slow network', async phone => {
  await phone.open();
  await phone.sees(languages.en.join);
  // Not with the browser's own throttle, which on a busy machine now and then holds every call for good.
  await phone.page.route('**/*', route => wait(200).then(() => route.continue()));
  const count = countStarts(phone);

  const roundTrip: Language[] = ['ar', 'ku', 'en', 'ku', 'ar', 'en'];
  for (const [index, language] of roundTrip.entries()) {
    await pick(phone, language);
    await phone.until(() => count.starts === index + 1);
    await speaks(phone, language);
  }
  await phone.leaveAlone(1000);
  assert.equal(count.starts, roundTrip.length);
});

journey('a language picked just before the network goes holds once it is back', async phone => {
  await phone.open();
  await phone.press('languageDropdown');
  const count = countStarts(phone);
  // The network goes while the texts are on their way.
  await phone.page.route('**/ar-*.js', route => phone.goOffline().then(() => route.abort()), { times: 1 });
  await phone.press(languages.ar.option);
  await phone.sees(/No internet connection/i);
  assert.equal(count.starts, 0);
  await phone.goOnline();
  await speaks(phone, 'ar');
});

journey(
  'a language changes, too, while the device goes on saying "offline" though servers answer',
  async phone => {
    await phone.open();
    const count = countStarts(phone);
    await pressAsNetworkGoes(phone, 'languageDropdown');
    await phone.page.getByText('Try again', { exact: true }).last().click();
    await phone.press(languages.ar.option);
    await speaks(phone, 'ar');
    assert.equal(count.starts, 1);
  },
);
