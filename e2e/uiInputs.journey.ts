import assert from 'node:assert/strict';
import { journey } from './harness';
import { openGallery } from './uiGallery';

for (const language of ['en', 'ar']) {
  journey(`the slider runs from the left and keeps to its steps (${language})`, async phone => {
    const { drag } = await openGallery(phone, 'Pickers', { language });
    const amount = () => phone.find('amount').textContent();
    const box = (await phone.find('slider').boundingBox())!;
    const left = { x: box.x + 12, y: box.y + 12 };
    const track = box.width - 24;

    assert.equal(await amount(), '1');
    await drag(left, track / 2, 0);
    assert.equal(await amount(), '8');
    await drag({ ...left, x: left.x + track / 2 }, track, 0);
    assert.equal(await amount(), '15');
    await phone.press('more');
    assert.equal(await amount(), '15');
    await phone.press('less');
    assert.equal(await amount(), '14');
    await drag({ ...left, x: left.x + track * 0.2 }, 0, 0);
    assert.equal(await amount(), '4');
    // A scroll that happens to begin on the rail.
    await phone.page.setViewportSize({ width: 375, height: 480 });
    await drag({ ...left, x: left.x + track * 0.8 }, 8, -120);
    assert.equal(await amount(), '4');
    assert.ok((await phone.find('slider').boundingBox())!.y < box.y);
    await phone.press('reset');
    assert.equal(await amount(), '1');
  });
}

journey('the scroller tells where it came to rest, once', async phone => {
  const { drag, events } = await openGallery(phone, 'Pickers');
  const rests = async () => (await events()).filter(event => event.startsWith('rest'));
  const up = phone.page.getByTestId('itemScrollerUpID').first();

  await up.dblclick();
  await phone.until(async () => (await rests()).length);
  assert.deepEqual(await rests(), ['rest 2']);

  const arrow = (await up.boundingBox())!;
  const value = { x: arrow.x + arrow.width / 2, y: arrow.y + 120 };
  await drag(value, 0, -110);
  await phone.until(async () => (await rests()).at(-1) === 'rest 3');
  for (const event of ['touch', 'end']) await phone.until(async () => (await events()).includes(event));
});

journey('a code is submitted once, and again after it was cleared', async phone => {
  const { events } = await openGallery(phone, 'Codes');
  // Without a touch: the first box gets the focus by itself.
  await phone.page.locator('[data-testid=otpRetryCodeID]:focus').waitFor({ state: 'attached' });
  await phone.page.keyboard.type('12');
  // As a keyboard does with the code that it has read in a message.
  await phone.page.keyboard.insertText('123455');
  await phone.sees('Code is not valid, please try again');
  await phone.page.keyboard.type('123456');
  await phone.page.keyboard.press('Backspace');
  await phone.page.keyboard.type('6');
  assert.deepEqual(await events(), ['verify 123455', 'verify 123456']);

  await phone.page.getByTestId('otpRetryTimerTextID').waitFor({ state: 'hidden' });
  await phone.press('otpRetryResendButtonId');
  await phone.shows('otpRetryTimerTextID');
  assert.equal((await events()).at(-1), 'resend');
});

journey('a password stays without blanks and is shown on demand', async phone => {
  await openGallery(phone, 'Inputs');
  await phone.find('password').pressSequentially('ab c😀');
  const field = phone.page.getByTestId('password');
  assert.equal(await field.inputValue(), 'abc');
  assert.equal(await field.getAttribute('type'), 'password');
  await phone.page.getByTestId('showPasswordBtnId').first().click();
  assert.notEqual(await field.getAttribute('type'), 'password');
});

journey('"Try again" waits for the network', async phone => {
  const { events } = await openGallery(phone, 'Screens');
  await phone.press('NetworkModal');
  await phone.goOffline();
  await phone.page.getByRole('button', { name: 'Try again' }).click();
  await phone.waitForButtons();
  assert.deepEqual(await events(), []);
  await phone.goOnline();
  await phone.page.getByRole('button', { name: 'Try again' }).click();
  await phone.until(async () => (await events()).length);
});
