import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { cardsOf } from '../local-backend/services/savedCards';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { answerBank, CARDS, typeCard } from './paying';
import { openSetting } from './settings';
import { closeResult } from './sheets';
import { openAs } from './signedIn';

const THREE_CARDS = '7701000602';
const PRIMARY = 'paymentSettingsPrimaryCardNumberID';

/** Gives what tells the cards as the service has them; a star marks the preferred one. */
const openCards = async (phone: Phone, number: string, start?: Start) => {
  const person = await openAs(phone, number, start);
  await openSetting(phone, 'PAYMENT_SETTINGS');
  return () => cardsOf(person).cards.map(card => card.cardNumber.slice(-4) + (card.preferred ? '*' : ''));
};

const showsPrimary = (phone: Phone, ending: string) => phone.find(PRIMARY).getByText(ending).waitFor();

const middleOf = async (target: Locator) => {
  await target.hover();
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
};

/** A finger that rests on a row, and then moves. */
const drag = async (phone: Phone, row: Locator, by: { x?: number; y?: number }, rest = 0) => {
  const { x, y } = await middleOf(row);
  const screen = await phone.page.context().newCDPSession(phone.page);
  const touch = (type: 'touchStart' | 'touchMove', share: number) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + (by.x ?? 0) * share, y: y + (by.y ?? 0) * share }],
    });
  await touch('touchStart', 0);
  await phone.leaveAlone(rest);
  for (let step = 1; step <= 10; step++) await touch('touchMove', step / 10);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
};

const dragToTop = async (phone: Phone, ending: string) => {
  const row = phone.page.getByTestId('paymentSettingsDragCard').filter({ hasText: ending });
  const y = (await middleOf(phone.find(PRIMARY))).y - (await middleOf(row)).y;
  await drag(phone, row, { y }, 800);
};

journey('a card is proved with a dinar that comes back, after a try that failed', async phone => {
  const cards = await openCards(phone, '7701000001');
  await phone.sees('No card is saved');
  await phone.press('paymentSettingsAddNewCardButtonID');
  await typeCard(phone, CARDS.mastercard);
  phone.backend.steer({ path: '/check3DSEnrollment', status: 500 });
  await phone.press('AddCardButtonID');
  await closeResult(phone, 'we coudn’t verify your credit card');
  await phone.waitForButtons();
  await phone.press('AddCardButtonID');
  await answerBank(phone);
  await closeResult(phone, 'Credit card verified and saved');
  await showsPrimary(phone, '4444');

  const moved = phone.backend.book.of('7701000001').movements.map(({ amount }) => amount);
  assert.deepEqual([cards(), moved], [['4444*'], [1, -1]]);
  assert.equal(phone.backend.received('/create-session').length, 1);
});

journey(
  'a dragged card becomes the primary one, unless the service fails, and the top-up offers it',
  async phone => {
    const cards = await openCards(phone, THREE_CARDS);
    phone.backend.steer({ path: '/payment-method', method: 'PUT', status: 500 });
    await dragToTop(phone, '0036');
    await closeResult(phone, 'Something went wrong');
    await showsPrimary(phone, '1111');

    await drag(phone, phone.page.getByTestId('paymentSettingsDragCard').first(), { x: -120 });
    await dragToTop(phone, '0036');
    await phone.until(() => cards().join() === '0036*,1111,4444');
    await showsPrimary(phone, '0036');
    // The row was opened for the card that it no longer shows.
    await phone.page.getByTestId('paymentSettingsDeleteCard').nth(1).click({ force: true });
    await phone.find(PRIMARY).hover();
    await phone.page.getByRole('button', { name: 'Set as primary card: 4444' }).press('Enter');
    await phone.until(() => cards().join() === '4444*,0036,1111');

    await phone.press('TopUpTabRouteID');
    await phone.type('TopupCreditsInputAmountID', '5000');
    await phone.press('TopUpCreditsButtonID');
    await phone.find('AddCreditCardPrmrycrdNumberID').getByText('4444').waitFor();
  },
);

journey('in Arabic a card is swiped to the right and deleted; a failure keeps it', async phone => {
  const cards = await openCards(phone, THREE_CARDS, rightToLeft);
  const bin = phone.page.getByTestId('paymentSettingsDeleteCard').first();
  phone.backend.steer({ path: '/payment-method', method: 'DELETE', status: 500 });
  await drag(phone, phone.find(PRIMARY), { x: 120 });
  await bin.click();
  await closeResult(phone, /./);
  assert.equal(cards().length, 3);

  // The sheet gives the focus back, and that opens the row again.
  await bin.click();
  await closeResult(phone, '411111xxxxxx1111');
  await showsPrimary(phone, '4444');
  assert.deepEqual(cards(), ['4444*', '0036']);
});

journey('cards that the home screen could not read are asked for again', async phone => {
  phone.backend.steer({ path: '/payment-method', method: 'GET', status: 404 });
  await openCards(phone, THREE_CARDS);
  await showsPrimary(phone, '1111');
});
