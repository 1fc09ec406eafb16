// Makes the pictures of the README from the running app.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Phone, rightToLeft } from '../e2e/harness';
import { join as joinUs } from '../e2e/joining';
import { openAs } from '../e2e/signedIn';
import { openChromium } from './chromium';
import { exportForBrowser, need } from './run';

const pictures: Record<string, (phone: Phone) => Promise<void>> = {
  'first-screen': async phone => {
    await phone.open();
    await phone.sees('Join us now!');
  },
  'number-and-plan': joinUs,
  checkout: async phone => {
    await openAs(phone, '7701000501');
    await phone.shows('checkoutTotalAmtTextId');
  },
  tracking: async phone => {
    await openAs(phone, '7701000008');
    await phone.press('trackOrderBtnId');
    await phone.shows('ripTextId');
  },
  home: async phone => {
    await openAs(phone, '7701000001');
    await phone.sees('Your balance is 12,500 IQD');
  },
  'home-arabic': async phone => {
    await openAs(phone, '7701000001', rightToLeft);
    await phone.sees(/12,500/);
  },
};

async function main() {
  const webBuild = mkdtempSync(join(tmpdir(), 'tazu-'));
  await need(exportForBrowser(webBuild));
  const browser = await openChromium();
  for (const [name, show] of Object.entries(pictures)) {
    const phone = await Phone.create(browser, webBuild);
    await show(phone);
    // Rings and sheets come to rest.
    await phone.page.waitForTimeout(2000);
    console.log(await phone.picture(name, 'docs'));
    await phone.putAway();
  }
  await browser.close();
  rmSync(webBuild, { recursive: true });
}

main();
