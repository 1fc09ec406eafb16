import assert from 'node:assert/strict';
import { numberOf } from '../local-backend/book';
import { dispatch } from '../local-backend/deliveries';
import { setStep, type Step } from '../local-backend/orderWalk';
import type { Person } from '../local-backend/person';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { agreeToOrder, bookCourier, pollUntil } from './ordering';
import { dismissAlert, openSetting } from './settings';
import { tapBesideSheet } from './sheets';
import { openAs, openAsNewcomer, signInFromStart } from './signedIn';
import { stored } from './storage';

const WAITING = '7701000701';
const TRIGGER = '/delivery/trigger/details';
const HOME_BUTTON = 'cancelOrderIWantToCancelConfirmButton';

const holdAt = (phone: Phone, person: Person, step?: Step) => setStep(phone.backend.state, person, step);
const asked = (phone: Phone) => phone.backend.received(TRIGGER).length;
const count = (phone: Phone, testId: string) => phone.page.getByTestId(testId).count();

const openAt = async (phone: Phone, number: string, step?: Step, start?: Start) => {
  holdAt(phone, phone.backend.state.find(number)!, step);
  return openAs(phone, number, { ...start, hasClock: true });
};

const bookAnew = async (phone: Phone) => {
  await phone.press('cityDropDownListId');
  await phone.page.getByRole('radio', { name: 'Baghdad', exact: true }).click();
  await phone.press('deliverySelectConfirmButtonID');
  await phone.until(async () => (await phone.find('AddrBuildingInputId').inputValue()) === 'Palm House');
  await phone.press('deliveryDetailsConfirmId');
  await phone.page.getByTestId('selectDateId').nth(3).click();
  await phone.press('selectTimeId');
  await phone.press('confirmTimeSlotButtonId');
  await phone.hides('confirmTimeSlotButtonId');
};

journey(
  'a paid order finds a courier, who is followed to the door, and the line comes to life',
  async phone => {
    const person = await openAsNewcomer(phone, { stage: 'CHECKOUT' }, { hasClock: true });
    await agreeToOrder(phone);
    await phone.press('poPayWithCODContainerId');
    phone.backend.steer({ path: TRIGGER, body: {} });
    phone.backend.steer({ path: TRIGGER, status: 500 });
    await phone.press('poPayPlaceOrderBtnId');
    await phone.sees('Your order is in progress');
    await phone.back();

    const pass = (seconds: number) => void (dispatch(person).since = Date.now() - seconds * 1000);
    pass(10);
    await pollUntil(phone, 'trackOrderBtnId');
    await phone.sees(`Order ID: ${numberOf(phone.backend.book.of(person.user).orders[0])}`);
    await phone.sees('078 01 234 567');
    await phone.press('trackOrderBtnId');
    await phone.sees('14 Ramadan Street, Palm House, 7, Mansour, Baghdad, Iraq');

    pass(50);
    await pollUntil(phone, 'trackingMap');
    await phone.sees('Haider Jasim');
    await phone.sees('Expected arrival');
    assert.equal(await count(phone, 'trackingCancelId'), 0);
    const position = () => stored(phone, `${person.user}LAST_DRIVER_LOCATION`);
    await phone.until(position);
    const first = await position();
    await phone.until(async () => (await position()) !== first);
    await phone.find('trackingMap').getByLabel('Delivery agent').waitFor();

    const before = asked(phone);
    await phone.page.clock.fastForward(15_000);
    await phone.until(() => asked(phone) > before);
    await phone.leaveAlone();
    assert.equal(asked(phone), before + 1, 'the two screens make one request');

    pass(60);
    await pollUntil(phone, 'PollingScreenOnHoldTextID');
    const atTheEnd = asked(phone);
    await pollUntil(phone, 'onActivationCompletedHomeButton');
    assert.deepEqual([person.registration, asked(phone)], ['ACTIVATED', atTheEnd]);
  },
);

journey(
  'whoever does not move his delivery after all comes back to it, and not to the steps before',
  async phone => {
    await openAt(phone, WAITING, 'PENDING');
    await phone.press('trackingRescheduleId');
    await phone.press('cityDropDownListId');
    await phone.page.getByRole('radio', { name: 'Baghdad', exact: true }).click();
    await phone.press('deliverySelectConfirmButtonID');
    await phone.until(async () => (await phone.find('AddrBuildingInputId').inputValue()) === 'Palm House');
    await phone.press('deliveryDetailsConfirmId');
    for (const step of [
      'confirmTimeSlotButtonId',
      'deliveryDetailsConfirmId',
      'deliverySelectConfirmButtonID',
    ]) {
      await phone.shows(step);
      await phone.back();
      await phone.hides(step);
    }
    await phone.back();
    await phone.leaveAlone();
    await phone.shows('ripSubTextId');
  },
);

journey('a delivery is moved, fails, is ordered anew, and fails for good', async phone => {
  const person = await openAt(phone, WAITING, 'PENDING');
  const booked = person.delivery!.deliverOn.date;
  await phone.press('trackOrderBtnId');
  await phone.shows('ripTextId');
  await phone.press('trackingRescheduleId');
  await bookAnew(phone);
  assert.notEqual(person.delivery!.deliverOn.date, booked);
  assert.equal(phone.backend.received('/delivery/reserve').length, 0);

  holdAt(phone, person, 'ACCEPTED');
  await phone.press('trackOrderBtnId');
  await phone.shows('ripTextId');
  holdAt(phone, person, 'FAILED');
  await pollUntil(phone, 'orderFailureBtnId');
  await phone.goOffline();
  await phone.leaveAlone();
  await phone.goOnline();
  await phone.back();
  await phone.page.clock.fastForward(30_000);
  await phone.leaveAlone();
  assert.deepEqual([await count(phone, 'orderFailureBtnId'), await count(phone, 'ripTextId')], [1, 0]);

  await phone.press('orderFailureBtnId');
  await bookAnew(phone);
  await phone.sees('Your order is in progress');
  holdAt(phone, person, 'PENDING');
  await pollUntil(phone, 'trackingCancelId');

  holdAt(phone, person, 'FAILED');
  await pollUntil(phone, 'orderFailureBtnId');
  await phone.sees('You have reached the limit');
  await phone.press('orderFailureBtnId');
  await phone.shows('onboardingloginBtnId');
  await phone.until(async () => !(await stored(phone, 'accountCreationDetails')));
});

journey('an order is cancelled with a reason, although the first answers go wrong', async phone => {
  const person = await openAt(phone, WAITING, 'PENDING');
  await phone.press('trackingCancelId');
  assert.ok(await phone.find('cancelOrderIWantToCancel').isDisabled());
  await phone.press('cancelOrderReaseon4');
  await phone.type('cancelOrderNoteId', 'moving abroad');
  const cancel = async () => {
    await phone.page.clock.fastForward(2100);
    await phone.press('cancelOrderIWantToCancel');
  };

  phone.backend.steer({ path: '/productorder/cancel', status: 400, body: { status: 'REQUEST_REJECTED' } });
  await cancel();
  await phone.sees('Your order cancellation is already in progress');
  await tapBesideSheet(phone);
  phone.backend.steer({ path: '/productorder/cancel', loseAnswer: true });
  await cancel();
  await dismissAlert(phone);

  await pollUntil(phone, HOME_BUTTON);
  await phone.back();
  await phone.press(HOME_BUTTON);
  await phone.shows('onboardingloginBtnId');
  assert.equal(
    JSON.parse(phone.backend.received('/productorder/cancel')[1].body).note,
    'Other. moving abroad',
  );
  assert.equal(phone.backend.book.of(person.user).orders[0].state, 'CANCELLED');
  const atTheEnd = asked(phone);
  await phone.page.clock.fastForward(60_000);
  await phone.leaveAlone();
  assert.equal(asked(phone), atTheEnd);
});

journey('a pickup is cancelled, and a courier brings what was paid for it, in Arabic', async phone => {
  const person = await openAt(phone, '7701000704', undefined, rightToLeft);
  await phone.press('regStoreListBtnId');
  await phone.find('cityDropDownListId').click({ trial: true });
  await phone.back();
  await phone.hides('cityDropDownListId');
  await phone.press('trackingCancelId');
  await phone.press('cancelOrderReaseon1');
  await phone.find('cancelOrderIWantToCancel').dblclick();
  await phone.shows(HOME_BUTTON);
  assert.equal(phone.backend.received('/productorder/cancel').length, 1);
  const { orders, payments } = phone.backend.book.of(person.user);
  assert.equal(orders[0].state, 'CANCELLED');

  await phone.press(HOME_BUTTON);
  await signInFromStart(phone, person.phoneNo);
  await phone.shows('homeDeliveryBtnId');
  // His number and plan are paid for.
  assert.equal(await phone.page.getByRole('button', { name: 'رجوع', exact: true }).count(), 0);
  await bookCourier(phone, 'بغداد');
  await agreeToOrder(phone);
  await phone.shows('ripSubTextId');
  assert.deepEqual([orders.map(({ state }) => state), payments.length], [['PAID'], 1]);
});

journey('a SIM swap can be left while it loads, outlasts the network, and is cancelled', async phone => {
  const person = await openAt(phone, '7701000028');
  phone.backend.steer({ path: TRIGGER, status: 500 });
  await phone.press('HomeSimSwapDetailsButtonID');
  await phone.until(() => asked(phone));
  await phone.back();
  await phone.page.getByText('Track your order').waitFor({ state: 'detached' });

  Object.assign(person.delivery!, { status: 'ON_HOLD', receivedAt: null });
  await phone.page.clock.fastForward(2100);
  await phone.press('HomeSimSwapDetailsButtonID');
  await phone.sees('Request in progress');
  await phone.goOffline();
  await phone.leaveAlone();
  await phone.page.clock.fastForward(15_000);
  holdAt(phone, person, 'PENDING');
  await phone.goOnline();
  await phone.page
    .getByTestId('trackingOrderTimeId')
    .getByText(/\d\d:\d\d [ap]m/)
    .waitFor();

  phone.backend.steer({ path: '/productorder/cancel', status: 500 });
  await phone.press('trackingCancelId');
  await phone.press('ConfirmButtonID');
  await phone.shows('BttmshtSomethingWentWrongID');
  await tapBesideSheet(phone);
  await phone.press('trackingCancelId');
  await phone.press('ConfirmButtonID');
  await phone.sees('Cancellation confirmed');
  await phone.press(HOME_BUTTON);
  await phone.hides(HOME_BUTTON);
  await phone.sees('Your balance is');
  await phone.hides('HomeSimSwapDetailsButtonID');
  assert.deepEqual([person.delivery!.userCancelled, person.activationStatus], [true, 'ACTIVATED']);
});

journey(
  'a courier is followed only while somebody can see him, and his way is asked for once',
  async phone => {
    await openAt(phone, '7701000028', 'OUT_FOR_DELIVERY');
    const heard = () => phone.backend.received('/v2/subscribe/').length;
    await phone.press('HomeSimSwapDetailsButtonID');
    await phone.until(() => heard() > 3);

    await phone.press('SettingsTabRouteID');
    await phone.leaveAlone();
    const before = heard();
    await phone.leaveAlone(2000);
    assert.equal(heard(), before);

    await phone.press('HomeTabRouteID');
    await phone.until(() => heard() > before + 2);
    assert.equal(phone.backend.received('/maps/api/directions/').length, 1);
  },
);

journey('a new SIM is brought and comes to life, and the next swap can begin', async phone => {
  const person = await openAt(phone, '7701000028', 'NO_COURIER');
  await phone.press('HomeSimSwapDetailsButtonID');
  await phone.sees(/Our delivery agent/);
  holdAt(phone, person, 'OUT_FOR_DELIVERY');
  await pollUntil(phone, 'regCompleteNextBtnId');
  await phone.press('regCompleteNextBtnId');
  await phone.shows('ripTextId');
  holdAt(phone, person, 'DELIVERED');
  await pollUntil(phone, 'PollingScreenOnHoldTextID');
  // Left beneath, it would show the next delivery as brought.
  await phone.page.getByTestId('ripTextId').waitFor({ state: 'detached' });
  await phone.back();
  // Home asks where the SIM is by now.
  await phone.hides('PollingScreenOnHoldTextID');
  await phone.settle();
  await phone.press('HomeSimSwapDetailsButtonID');
  await phone.shows('PollingScreenOnHoldTextID');
  holdAt(phone, person, 'ACTIVATION');
  await pollUntil(phone, 'onActivationCompletedHomeButton');
  await phone.press('onActivationCompletedHomeButton');
  await phone.hides('HomeSimSwapDetailsButtonID');
  await openSetting(phone, 'SIM_SWAP');
  await phone.shows('SimSwapNextPressID');
});

journey('a visit for the documents fails, is ordered anew, and is called off', async phone => {
  const person = await openAt(phone, '7701000705');
  await phone.press('HomeKycDetailsButtonID');
  await phone.sees('Request in progress');
  holdAt(phone, person, 'FAILED');
  await pollUntil(phone, 'orderFailureBtnId');
  await phone.press('orderFailureBtnId');
  await phone.press('deliveryDetailsConfirmId');
  await phone.type('AddrStreetInputId', 'Palm Street');
  await phone.type('AddrBuildingInputId', 'Blue House');
  await phone.type('AddrContactInputId', '7901112233');
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('deliveryConfirmBtnId');
  await phone.hides('deliveryConfirmBtnId');

  holdAt(phone, person, 'PENDING');
  await pollUntil(phone, 'trackingCancelId');
  await phone.sees('Palm Street, Blue House');
  await phone.press('trackingCancelId');
  await phone.press('ConfirmButtonID');
  await phone.sees('Cancellation confirmed');
  assert.deepEqual([person.delivery!.status, person.delivery!.userCancelled], ['CANCELLED', true]);
});
