import { isOfTheWeb, readAppLink } from './appLinks';

const ELSEWHERE = 'S.browser_fallback_url=https%3A%2F%2Fbank.example%2Fpay';

test.each<[link: string, app: string, instead: string | undefined]>([
  ['bank://pay?id=1', 'bank://pay?id=1', undefined],
  [
    'intent://pay?id=1#/now#Intent;scheme=bank;package=com.example.bank;end',
    'bank://pay?id=1#/now',
    undefined,
  ],
  [`intent:pay#Intent;${ELSEWHERE};scheme=bank;end`, 'bank:pay', 'https%3A%2F%2Fbank.example%2Fpay'],
  ['intent:pay#Intent;scheme=bank;S.browser_fallback_url=javascript:alert(1);end', 'bank:pay', undefined],
])('the app and the page that a link names: %s', (link, app, instead) => {
  expect(readAppLink(link)).toEqual({ app, instead });
});

test.each([
  ['https://bank.example/?next=https://apps.apple.com/', true],
  ['https://play.google.com/store/apps/details?id=com.example.bank', false],
  ['https://apps.apple.com/iq/app/id1', false],
])('%s is a page, not an app: %j', (address, isPage) => {
  expect(isOfTheWeb(address)).toBe(isPage);
});
