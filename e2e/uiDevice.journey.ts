import assert from 'node:assert/strict';
import { holdBeforeCamera } from './camera';
import { journey } from './harness';
import { openGallery } from './uiGallery';

journey('a drawn bar code is read by the real reader, which comes from our own server', async phone => {
  const { events } = await openGallery(phone, 'Camera');
  const fetched: string[] = [];
  phone.page.on('request', request => fetched.push(request.url()));
  await holdBeforeCamera(phone, '8996405440001234567');
  await phone.press('scan');
  await phone.sees('read 8996405440001234567');

  await holdBeforeCamera(phone, 'VOUCHER-42');
  await phone.leaveAlone(1000);
  assert.equal((await events()).length, 1, 'a paused scanner reads nothing');
  await phone.press('scan');
  await phone.sees('read VOUCHER-42');

  const programs = fetched.filter(address => address.endsWith('.wasm'));
  assert.deepEqual(
    programs.map(address => new URL(address).origin),
    [new URL(phone.page.url()).origin],
  );
});

journey('the scanner says so when there is no camera', async phone => {
  await openGallery(phone, 'Camera');
  await phone.press('scan');
  await phone.sees('Scanning is not possible');
});

journey('a page of another origin ends in an address which the app catches', async phone => {
  const back = `${phone.backend.appUrl}/redirecturl.html?token=paid`;
  const { events } = await openGallery(phone, `Web&to=${encodeURIComponent(back)}`);
  const bank = phone.page.frameLocator('iframe');
  await assert.rejects(
    bank.locator('body').evaluate(() => parent.localStorage.length),
    /SecurityError/,
  );

  await phone.page.evaluate(() => postMessage({ address: 'https://forged.example/redirecturl' }, '*'));
  await bank.getByText('Confirm').click();
  await phone.sees('caught');
  assert.deepEqual(await events(), [`caught ${back}`]);
});

journey('a date beyond the limit is refused, and a dismissal chooses nothing', async phone => {
  const { events, isGone } = await openGallery(phone, 'Device');
  const leaveBy = async (button: string) => {
    await phone.press(button);
    await isGone(button);
  };
  await phone.press('pickDate');
  await leaveBy('datePickerDone');

  await phone.press('pickDate');
  await phone.type('datePickerInput', '1990-07-01');
  await phone.type('datePickerInput', '2005-03-22');
  await phone.sees('Choose 21 Mar 2005 or an earlier date.');
  await phone.page.keyboard.press('Enter');
  await leaveBy('datePickerCancel');
  assert.deepEqual(await events(), ['date Mon Mar 21 2005']);

  await phone.press('pickDate');
  await leaveBy('datePickerDone');
  await phone.sees('date Sun Jul 01 1990');
});

for (const [language, across] of [
  ['en', -120],
  ['ar', 120],
] as const) {
  journey(`a row's button is reached by finger, mouse and keyboard (${language})`, async phone => {
    const { drag, tap, events } = await openGallery(phone, 'Device', { language });
    const row = phone.find('row');
    await tap('delete');
    await phone.sees(/^row$/);
    await drag('row', across, 0);
    await phone.press('delete');

    await row.dragTo(row, {
      sourcePosition: { x: 160, y: 20 },
      targetPosition: { x: 160 + across, y: 20 },
      steps: 10,
    });
    // A tap on an open row only closes it.
    await tap('row');
    await row.focus();
    await phone.page.keyboard.press('Tab');
    await phone.page.keyboard.press('Enter');
    assert.deepEqual(await events(), ['row', 'delete', 'delete']);
  });
}

journey('a browser without a contact picker asks for name and number', async phone => {
  const { events } = await openGallery(phone, 'Device');
  const dialog = phone.page.getByRole('dialog', { name: 'Contacts' });
  await phone.press('pickContact');
  await dialog.getByText('Cancel').click();

  await phone.press('pickContact');
  await dialog.getByLabel('Name').fill('Zahra');
  await dialog.getByText('OK').click();
  await dialog.getByLabel('Phone number').fill('٠٧٧٠ ١٠٠ ٠٠٠٢');
  await phone.page.keyboard.press('Enter');
  await phone.sees('contact Zahra');
  assert.deepEqual(await events(), ['contact Zahra ٠٧٧٠ ١٠٠ ٠٠٠٢']);
});
