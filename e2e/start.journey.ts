import assert from 'node:assert/strict';
import { samplePoints } from '../local-backend/iraq/addresses';
import { journey } from './harness';
import { signInFromStart } from './signedIn';
import { protectedValue } from './storage';

journey('a cold start fetches a guest token and shows the first screen', async phone => {
  await phone.open();
  await phone.sees('Join us now!');

  const [request] = phone.backend.received('openid-connect/token');
  assert.equal(request.status, 200);
  assert.match(request.body, /grant_type=client_credentials&client_id=app-client/);
});

journey('a secret that is told passes only by its name', async phone => {
  await phone.open();
  phone.allow(/./);
  await phone.page.evaluate(() => console.log('cvv: 123'));
  await phone.until(() => phone.unforeseen().length);
  assert.deepEqual(phone.unforeseen(), ['the secret "securityCode" in the console']);
  phone.allowLeak('securityCode', 'the console');
});

journey('the servers are asked while the views are still on their way', async phone => {
  await phone.open({ address: 'about:blank' });
  await phone.page.route('**/views-*.js', route => route.abort());
  await phone.page.goto('/');
  await phone.until(() => phone.backend.received('/bundle/offer').length);
  const page = phone.page.locator('#root');
  assert.equal(await page.evaluate(root => getComputedStyle(root).backgroundColor), 'rgb(85, 0, 216)');

  await phone.page.unrouteAll();
  await phone.sees('Join us now!');
});

journey(
  'a screen that is opened before its file is there shows a ring, and comes after a failed fetch',
  async phone => {
    await phone.open({ address: 'about:blank' });
    await phone.page.route('**/all-*.js', route => route.abort());
    await phone.page.goto('/');
    await phone.press('onboardingloginBtnId');
    await phone.page.getByRole('progressbar').waitFor();

    await phone.page.unrouteAll();
    await phone.shows('loginPwdId');
  },
);

journey('the app starts when a web page has come in place of one of its files', async phone => {
  await phone.open({ address: 'about:blank' });
  // The browser throws when it runs a web page as a script.
  phone.allow(/^uncaught $/);
  const page = { contentType: 'text/html', body: '<!doctype html><title>Welcome to our hotel</title>' };
  for (const file of ['views', 'all', 'en']) {
    await phone.page.route(`**/${file}-*.js`, route => route.fulfill(page), { times: 1 });
  }
  await phone.page.goto('/');
  await phone.press('onboardingloginBtnId');
  await phone.shows('loginPwdId');
});

journey('the app works where the browser forbids it to store anything', async phone => {
  phone.allow(/No protected storage in this browser/);
  await phone.open({ address: 'about:blank' });
  await phone.page.addInitScript(`
    const get = () => { throw new DOMException('Access is denied', 'SecurityError'); };
    for (const name of ['localStorage', 'sessionStorage', 'indexedDB'])
      Object.defineProperty(window, name, { get, configurable: true });
  `);
  await phone.page.goto('/');
  await signInFromStart(phone, '7701000001');
  await phone.sees('Your balance is 12,500 IQD');
});

journey('the app works in the last browser for Android 5', async phone => {
  await phone.open({ address: 'about:blank' });
  await phone.page.addInitScript(`
    delete Object.hasOwn;
    for (const name of ['at', 'findLast', 'findLastIndex']) delete Array.prototype[name];
  `);
  await phone.page.goto('/');
  await signInFromStart(phone, '7701000001');
  await phone.sees('Your balance is 12,500 IQD');
});

journey('Safari 15 tells of no permission, and the newcomer is found all the same', async phone => {
  await phone.open({ address: 'about:blank' });
  await phone.page.addInitScript('delete Navigator.prototype.permissions');
  await phone.page.context().grantPermissions(['geolocation']);
  await phone.page.context().setGeolocation(samplePoints.notCovered);
  await phone.page.goto('/');
  await phone.press('orderNewSimBtnId');
  await phone.press('enableLocationBtnId');
  await phone.shows('cityInfoId');
});

journey('a browser that cannot run the app says so', async phone => {
  await phone.open({ address: 'about:blank' });
  await phone.page.addInitScript('delete window.HTMLDialogElement');
  await phone.page.goto('/');
  await phone.sees('Tazu needs a newer browser');
  assert.equal(await phone.page.locator('#root').count(), 0);
});

journey('the tokens of a social sign-in that broke off do not stay on the phone', async phone => {
  const socialLoginResponse = JSON.stringify({ access_token: 'left', refresh_token: 'left' });
  await phone.open({ secrets: { 'persist:social-login': JSON.stringify({ socialLoginResponse }) } });
  await phone.until(async () => {
    const slice = await protectedValue(phone, 'persist:social-login');
    return slice?.includes('socialLoginError') && !slice.includes('left');
  });
});
