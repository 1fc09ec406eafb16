import assert from 'node:assert/strict';
import { journey } from './harness';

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
