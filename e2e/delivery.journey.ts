import assert from 'node:assert/strict';
import { slotDays, withDelivery, withPickup } from '../local-backend/deliveries';
import { samplePoints } from '../local-backend/iraq/addresses';
import { metresBetween, type Point } from '../local-backend/iraq/ground';
import { setStep } from '../local-backend/orderWalk';
import type { Person } from '../local-backend/person';
import { offerEsims } from './esims';
import { journey, rightToLeft, type Phone } from './harness';
import { bringNetworkBack, pressAsNetworkGoes } from './network';
import { fillAddress, giveAddress, pick } from './ordering';
import { dismissAlert, openSetting } from './settings';
import { closeResult, tapBesideSheet } from './sheets';
import { openAs, openAsNewcomer, PASSWORD } from './signedIn';

const toChoose = { stage: 'SELECT_DELIVERY_TYPE' } as const;

const beAt = async (phone: Phone, point: Point) => {
  await phone.page.context().grantPermissions(['geolocation']);
  await phone.page.context().setGeolocation(point);
};

const dragMap = async (phone: Phone, across: number, down: number) => {
  const map = phone.find('deliveryMap');
  await map.locator('.leaflet-tile-loaded').first().waitFor();
  await map.hover();
  const { x, y, width, height } = (await map.boundingBox())!;
  await phone.page.mouse.down();
  await phone.page.mouse.move(x + width / 2 + across, y + height / 2 + down, { steps: 8 });
  // A finger that rests before it lifts does not fling the map.
  await phone.leaveAlone(150);
  await phone.page.mouse.up();
};

const toMap = async (phone: Phone) => {
  await phone.press('homeDeliveryBtnId');
  await pick(phone, 'city', 'Baghdad');
  await phone.press('deliverySelectConfirmButtonID');
};

const chip = (phone: Phone, index: number) => phone.page.getByTestId('selectTimeId').nth(index);
const simsOf = ({ cart }: Person) => cart!.items.filter(item => item.productType === 'SIM');

for (const [start, baghdad] of [
  [{ language: 'en' }, 'Baghdad'],
  [rightToLeft, 'بغداد'],
] as const) {
  journey(
    `a newcomer pins his house, books a slot and comes to the checkout (${start.language})`,
    async phone => {
      const person = await openAsNewcomer(phone, toChoose, start);
      await beAt(phone, samplePoints.covered);
      await phone.press('homeDeliveryBtnId');
      await phone.find('permissionEnabledMsg').getByText(baghdad).waitFor();
      await phone.press('deliverySelectConfirmButtonID');

      await fillAddress(phone, '٧٩٠-١١١ ٢٢');
      await dragMap(phone, -60, 80);
      await phone.press('deliveryDetailsConfirmId');
      await phone.find('AddrContactInputId').and(phone.page.locator('[aria-invalid=true]')).waitFor();
      await phone.type('AddrContactInputId', '');
      await phone.press('AddrContactInputId');
      await phone.page.keyboard.type('07901112233');
      await phone.waitForButtons();
      await phone.press('deliveryDetailsConfirmId');

      await phone.page.getByTestId('selectDateId').nth(1).click();
      await chip(phone, 1).click();
      assert.match((await chip(phone, 1).textContent())!, /^11:00\S+-1:00\S+$/);
      await phone.press('confirmTimeSlotButtonId');
      await phone.shows('checkoutTotalAmtTextId');
      await phone.settle();
      assert.equal(phone.backend.received('/checkout/loaddetails').length, 1);

      const { deliveryDetails: sent, deliverOn } = person.delivery!;
      assert.deepEqual(
        [sent.street, sent.building, sent.apartment, sent.city, sent.mobileNumber],
        ['Palm Street', 'Blue House', 'Blue House', baghdad, '7901112233'],
      );
      assert.ok(sent.latitude > 33.316 && sent.longitude > 44.367, 'the pin lies north-east of the centre');
      assert.deepEqual(deliverOn.slot, { start: '08:00:00', end: '10:00:00' });
      assert.deepEqual(
        simsOf(person).map(sim => sim.productId),
        ['901'],
      );
    },
  );
}

journey('a refused address becomes a pickup, and the eSIM is not charged twice', async phone => {
  const person = await openAsNewcomer(phone, toChoose, { stored: offerEsims(phone) });
  await phone.press('radioButtonOptionESimTestId');
  await phone.press('chooseYourSimTypeNextButtonTestId');
  await phone.press('homeDeliveryBtnId');
  await pick(phone, 'city', 'Kut');
  await phone.sees('please vote for your city or change your city');
  await phone.press('addressErrorSecondBtnId');
  assert.equal(simsOf(person)[0].finalPrice, 10_000);

  await pick(phone, 'city', 'Baghdad');
  await phone.press('deliverySelectConfirmButtonID');
  await fillAddress(phone);
  const body = { errorMap: { errors: ['CITY_NOT_AVAILABLE'] } };
  phone.backend.steer({ path: '/delivery/request', status: 400, body });
  await phone.press('deliveryDetailsConfirmId');
  await phone.sees('choose store pickup instead');
  await phone.press('addressErrorSecondBtnId');

  await phone.shows('selectStoreLocTxtMsg');
  await pick(phone, 'city', 'Erbil');
  await pick(phone, 'district', 'Iskan');
  await phone.sees('Tazu Iskan');
  await pick(phone, 'city', 'Baghdad');
  await phone.find('districtDropDownListId').getByText('District').waitFor();
  await pick(phone, 'district', 'Karrada');
  await phone.press('dropdownarrowBtnId0');
  await phone.press('selectStoreBtnId');
  await phone.shows('checkoutTotalAmtTextId');

  assert.equal(person.pickup!.storeDetails.name, 'Tazu Karrada');
  assert.equal(person.journey.deliveryType, 'STORE_PICKUP');
  assert.deepEqual(
    simsOf(person).map(sim => [sim.productId, sim.finalPrice]),
    [['904', 0]],
  );
});

journey('a pickup that is given up leaves the home delivery and its SIM', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'CHECKOUT' });
  await phone.press('csChangeLocationBtnId');
  await fillAddress(phone);
  phone.backend.steer({ path: '/delivery/request', status: 403 });
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('addressErrorSecondBtnId');
  await pick(phone, 'city', 'Baghdad');
  phone.backend.steer({ path: '/master/store', status: 500 });
  await pick(phone, 'district', 'Karrada');
  await closeResult(phone, 'Something went wrong. Please try again');

  await phone.back();
  await phone.hides('selectStoreLocTxtMsg');
  assert.deepEqual([person.journey.deliveryType, simsOf(person)[0].productId], ['HOME_DELIVERY', '901']);
});

journey('a change of method that is given up restores the method and its SIM', async phone => {
  const person = await openAsNewcomer(
    phone,
    { ...toChoose, deliveryType: 'STORE_PICKUP' },
    { stored: { PREV_DELIVERY_TYPE: 'STORE_PICKUP' } },
    withPickup(),
  );
  phone.backend.steer({ path: '/cart/items', method: 'POST', status: 500 });
  await phone.press('homeDeliveryBtnId');
  await dismissAlert(phone);
  assert.equal(person.journey.deliveryType, 'STORE_PICKUP');
  assert.ok(await phone.find('storePickupBtnId').isDisabled());

  await phone.waitForButtons();
  await phone.press('homeDeliveryBtnId');
  await phone.find('cityDropDownListId').click({ trial: true });
  assert.equal(simsOf(person)[0].productId, '901');
  await phone.back();
  await phone.hides('selectsetLocTxtMsg');
  await phone.back();
  await phone.hides('homeDeliveryBtnId');
  await phone.shows('joinTazuMsgTextID');
  assert.deepEqual([person.journey.deliveryType, simsOf(person)[0].productId], ['STORE_PICKUP', '903']);
});

journey('a pickup is still there after a restart among the times of a home delivery', async phone => {
  const atCheckout = { stage: 'CHECKOUT', deliveryType: 'STORE_PICKUP', plan: '1' } as const;
  const person = await openAsNewcomer(phone, atCheckout);
  await phone.press('changeDeliveryMethod');
  await giveAddress(phone, 'Baghdad');
  await phone.shows('confirmTimeSlotButtonId');
  await phone.restart();
  await phone.until(() => phone.find('storePickupBtnId').isDisabled());
  await phone.back();
  await phone.hides('storePickupBtnId');
  await phone.settle();
  await phone.press('byopNextId');
  await phone.shows('checkoutStoreNameTxtMsg');
  assert.deepEqual([person.journey.deliveryType, simsOf(person)[0].productId], ['STORE_PICKUP', '903']);
});

journey(
  'whoever had chosen a store before a restart is asked for a time when the SIM is to come home',
  async phone => {
    const chosen = { stage: 'STORE_PICKUP', deliveryType: 'STORE_PICKUP' } as const;
    await openAsNewcomer(phone, chosen, {}, withPickup());
    await toMap(phone);
    await fillAddress(phone);
    await phone.press('deliveryDetailsConfirmId');
    await phone.shows('confirmTimeSlotButtonId');
  },
);

journey('a failed delivery is ordered anew once, whatever else fails on the way', async phone => {
  const failed = withDelivery({ status: 'CANCELLED', numberOfRetries: 1 }, ' # JOIN_QELO # 5001');
  const person = await openAsNewcomer(phone, { stage: 'ORDER_TRACKING' }, {}, failed);
  await phone.press('orderFailureBtnId');
  await pick(phone, 'city', 'Baghdad');
  phone.backend.steer({ path: '/user-session/stage', status: 500, always: true });
  await phone.press('deliverySelectConfirmButtonID');
  await phone.until(async () => (await phone.find('AddrBuildingInputId').inputValue()) === 'Palm House');
  await phone.type('AddrBuildingInputId', 'Date House');
  phone.backend.steer({ path: '/delivery/request', status: 403 });
  await phone.press('deliveryDetailsConfirmId');
  assert.ok(await phone.find('addressErrorSecondBtnId').isDisabled(), 'no pickup, and no second checkout');
  await phone.press('addressErrorFirstBtnId');
  await dragMap(phone, 40, 40);
  await phone.waitForButtons();
  phone.backend.steer({ path: '/delivery/slots', body: [] });
  await phone.press('deliveryDetailsConfirmId');
  await phone.sees('Delivery slots are not available');
  await phone.press('oktestId');

  await phone.waitForButtons();
  await phone.press('deliveryDetailsConfirmId');
  await phone.page.getByTestId('selectDateId').last().click();
  await phone.press('selectTimeId');
  await phone.press('confirmTimeSlotButtonId');
  await phone.shows('BttmshtSomethingWentWrongID');
  await tapBesideSheet(phone);

  await chip(phone, 0).click();
  await phone.waitForButtons();
  phone.backend.steer({ path: '/trigger/details/v2', status: 500 });
  await phone.press('confirmTimeSlotButtonId');
  await phone.sees('Thank you for your order!');
  assert.equal(phone.backend.received('/delivery/order').length, 1);
  const { status, deliveryDetails } = person.delivery!;
  assert.deepEqual([status, deliveryDetails.building], ['PENDING', 'Date House']);
});

journey('a number that somebody else has begun to bring along ends the journey', async phone => {
  await openAsNewcomer(phone, { ...toChoose, journeyType: 'KIVO_MNP' });
  await toMap(phone);
  await fillAddress(phone);
  const body = { error: '[user-details] User Not Found', status: 'NOT_FOUND' };
  phone.backend.steer({ path: '/delivery/request', status: 400, body });
  await phone.press('deliveryDetailsConfirmId');
  await phone.sees('You have already started bringing this number');
  await tapBesideSheet(phone);
  await phone.shows('onboardingloginBtnId');
  await phone.until(() => phone.page.evaluate(() => !localStorage.getItem('accountCreationDetails')));
});

journey(
  'whoever has lost the number that he was bringing along is told so at the next start',
  async phone => {
    await openAsNewcomer(phone, { stage: 'CHECKOUT', journeyType: 'KIVO_MNP_QELO_SIM' }, {}, { phoneNo: '' });
    await phone.sees('You have already started bringing this number');
    await tapBesideSheet(phone);
    await phone.shows('onboardingloginBtnId');
  },
);

journey('a subscriber has the courier come again: a searched place and the suggested slot', async phone => {
  const person = await openAs(phone, '7701000751');
  await phone.sees('Your photo is not clear');
  await phone.press('kycScheduleId');
  const release = phone.backend.hold({ path: '/geocode/' });
  await dragMap(phone, 50, 50);
  await phone.press('dlvSearchId');
  await phone.type('searchLocationTxtId', 'museum');
  await phone.press('searchResultListId');
  release();
  await phone.settle();

  await phone.press('deliveryDetailsConfirmId');
  await phone.find('dlvAddrConfirmTxtId').getByText('Iraq Museum').waitFor();
  const marks = phone.page.getByText('This field is mandatory');
  await phone.type('AddrStreetInputId', '');
  await phone.press('deliveryDetailsConfirmId');
  await phone.until(async () => (await marks.count()) === 3);
  await fillAddress(phone, '+964 790 111 2233');
  assert.equal(await marks.count(), 0);
  await phone.find('AddrApartmentNumberInputId').press('Enter');
  assert.doesNotMatch(await phone.find('AddrApartmentNumberInputId').inputValue(), /\n/);
  await phone.waitForButtons();
  await phone.type('AddrAdditionalInputId', 'gate #2');
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('deliveryConfirmBtnId');
  await phone.page.getByTestId('deliveryMap').waitFor({ state: 'detached' });
  await phone.sees('You will be able to track your order here soon');

  const { status, orderType, deliveryDetails } = person.delivery!;
  assert.deepEqual([status, orderType, person.kyc!.kyc2Status], ['PENDING', 'KYC', 'INPROGRESS']);
  assert.equal(deliveryDetails.mobileNumber, '7901112233');
  assert.ok(metresBetween(deliveryDetails, { latitude: 33.3283, longitude: 44.3795 }) < 1);
  assert.match(deliveryDetails.deliveryInstructions, /^gate ＃2 # KYC_FAILED.* # 4751$/);
});

journey('a new SIM goes to the postal address on another day, and no slot is booked offline', async phone => {
  const person = await openAs(phone, '7701000752', {});
  await openSetting(phone, 'SIM_SWAP');
  await phone.press('SimSwapNextPressID');
  await phone.type('SimSwapEnterPasswordID', PASSWORD);
  await phone.press('SimSwapValidatePasswordPressID');
  await phone.press('deliveryDetailsConfirmId');
  await phone.sees('Rose Court, Al Kindi Street, Mansour, Baghdad, Iraq');
  await phone.type('AddrContactInputId', '7901112233');
  await phone.press('deliveryDetailsConfirmId');
  await phone.press('deliveryAnotherSlotBtnId');

  const day = new Date(Date.now() + 3 * 24 * 3600_000).toISOString().slice(0, 10);
  await phone.press('selectDateId');
  await phone.type('datePickerInput', day);
  await phone.press('datePickerDone');
  await chip(phone, 2).click();
  await pressAsNetworkGoes(phone, 'confirmTimeSlotButtonId');
  await phone.leaveAlone(1000);
  await bringNetworkBack(phone);
  await tapBesideSheet(phone);
  assert.equal(person.delivery!.deliverOn, null);
  await phone.waitForButtons();
  await phone.press('confirmTimeSlotButtonId');
  await phone.hides('confirmTimeSlotButtonId');

  const { orderType, deliverOn, deliveryDetails } = person.delivery!;
  assert.deepEqual([orderType, deliverOn.date, deliveryDetails.apartment], ['SIM_SWAP', day, '12']);
  assert.equal(phone.backend.received('/geocode/').length, 0);
  await phone.press('HomeTabRouteID');
  assert.equal(await phone.page.getByTestId('deliveryMap').count(), 0);
});

journey(
  'a booked delivery is moved with its tag, and never to a window of a list that failed',
  async phone => {
    const person = await openAs(phone, '7701000028');
    setStep(phone.backend.state, person);
    await beAt(phone, samplePoints.river);
    await phone.press('HomeSimSwapDetailsButtonID');
    await phone.press('trackingRescheduleId');
    await phone.press('deliveryDetailsConfirmId');
    await phone.shows('BttmshtSomethingWentWrongID');
    await tapBesideSheet(phone);

    await dragMap(phone, 150, 0);
    await phone.waitForButtons();
    await phone.press('deliveryDetailsConfirmId');
    await fillAddress(phone);
    await phone.press('deliveryDetailsConfirmId');
    await phone.press('deliveryAnotherSlotBtnId');
    await phone.press('confirmTimeSlotButtonId');
    await phone.sees('Please select time slot');
    phone.backend.steer({ path: '/delivery/slots', status: 500 });
    await phone.back();
    await phone.press('oktestId');

    await phone.hides('oktestId');
    await phone.press('deliveryDetailsConfirmId');
    await phone.shows('AddrStreetInputId');
    await phone.press('deliveryDetailsConfirmId');
    await phone.press('deliveryConfirmBtnId');
    await phone.hides('deliveryConfirmBtnId');
    await phone.sees('Palm Street, Blue House');
    await phone.sees('Track your order');
    assert.deepEqual(person.delivery!.deliverOn.slot, slotDays()[0].timeSlots[0]);
    assert.equal(person.delivery!.deliveryDetails.deliveryInstructions, ' # SIM_SWAP # SWAP-28');
    assert.equal(phone.backend.received('/delivery/reserve').length, 0);
  },
);
