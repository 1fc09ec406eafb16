import assert from 'node:assert/strict';
import { journey } from './harness';
import { tapBesideSheet } from './sheets';
import { openGallery } from './uiGallery';

const MESSAGE = 'BttmshtSomethingWentWrongID';

journey('a sheet opens, is dragged and closes in every way, with one report each time', async phone => {
  const { drag, tap, events, isGone } = await openGallery(phone, 'Sheets');
  const open = async () => {
    await tap('ErrorBottomSheet');
    await phone.shows(MESSAGE);
    await isGone('SheetMoving');
  };
  const handle = async () => {
    const box = (await phone.find(MESSAGE).boundingBox())!;
    return { x: 187, y: box.y - 118 };
  };

  await open();
  await drag(await handle(), 0, 20, 50);
  await phone.leaveAlone(300);
  await phone.shows(MESSAGE);
  assert.deepEqual(await events(), []);
  await drag(await handle(), 0, 160);
  await isGone(MESSAGE);
  assert.deepEqual(await events(), ['closed']);

  await phone.waitForButtons();
  await open();
  await phone.page.keyboard.press('Escape');
  await isGone(MESSAGE);

  await phone.waitForButtons();
  await open();
  await tapBesideSheet(phone);
  await isGone(MESSAGE);
  assert.deepEqual(await events(), ['closed', 'closed', 'closed']);
});

journey('a dismissed success sheet reports without closing', async phone => {
  const { tap, events } = await openGallery(phone, 'Sheets');
  await tap('PaymentSuccessBottomSheet');
  await phone.press('DismissButtonID');
  await phone.until(async () => (await events()).length);
  await phone.shows('BttmshtPaymentSuccessID');
  assert.deepEqual(await events(), ['closed']);
});

journey('popups of one screen come one at a time', async phone => {
  const { isGone } = await openGallery(phone, 'Popups');
  await phone.press('all');
  await phone.press('closeFFPromo');
  // The sheet that waits behind it jumps ahead, and the interrupted one comes back.
  await phone.press('forceFFHowTo');
  await phone.press('closeFFConfirm');
  await phone.press('closeFFHowTo');
  // The sheet that jumped ahead comes once more, in its own place.
  await phone.press('closeFFConfirm');
  await phone.press('closeElement');
  await isGone('closeElement');
  assert.equal(await phone.page.getByRole('dialog').count(), 0);
});

journey('a covered screen shows no popup', async phone => {
  await openGallery(phone, 'Popups');
  await phone.press('covered');
  await phone.sees('Whoops!');
  await phone.leaveAlone(800);
  await phone.press('backButton');
  await phone.shows('covered');
  await phone.leaveAlone(300);
  assert.equal(await phone.page.getByRole('dialog').count(), 0);
});
