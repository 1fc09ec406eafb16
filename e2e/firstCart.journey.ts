import assert from 'node:assert/strict';
import { cartLine } from '../local-backend/carts';
import { samplePoints } from '../local-backend/iraq/addresses';
import { journey, type Phone, rightToLeft, type Start } from './harness';
import { choosePlan, join, pickPlan, savedCart, seenHint, shownNumber } from './joining';
import { agreeToOrder } from './ordering';
import { closeResult, tapBesideSheet } from './sheets';
import { openAs, openAsNewcomer } from './signedIn';
import { stored } from './storage';

const POOL = '/inventory/msisdnnumber?registrationId';
const RESERVATION = '/inventory/confirmmsisdnnumber';
const WAYS_TO_SIGN_UP = 'acSignupBtnId';
const WENT_WRONG = 'Something went wrong';

const total = async (phone: Phone) =>
  Number((await phone.find('addOnSelectionTotalAmountTextID').textContent())!.replace(/\D/g, ''));

const next = async (phone: Phone, landmark: string) => {
  await phone.press('byopNextId');
  await phone.shows(landmark);
};

const withVariables = (variables: object) => ({ REMOTE_VARIABLES: JSON.stringify(variables) });

/** Somebody who has not been asked for the location, and allows it when he is. */
const beAskedAt = async (phone: Phone, place: { latitude: number; longitude: number }, start: Start) => {
  await phone.open(start);
  await phone.press('orderNewSimBtnId');
  await phone.shows('locationTextId');
  await phone.settle();
  await phone.page.context().grantPermissions(['geolocation']);
  await phone.page.context().setGeolocation(place);
  await phone.press('enableLocationBtnId');
};

const languages: Start[] = [{ language: 'en' }, rightToLeft];

for (const start of languages) {
  const { language } = start;

  journey(
    `from the first screen through the location and the hint to a cart with the add-on (${language})`,
    async phone => {
      await beAskedAt(phone, samplePoints.covered, start);
      const link = phone.find('iwillchoosemyownNumId');
      await phone.until(() => link.isDisabled());
      await phone.until(() => link.isEnabled());
      const number = await shownNumber(phone);
      assert.equal(await phone.find('byopNextId').isEnabled(), false);

      await phone.page.getByRole('tab').last().click();
      await phone.page.getByRole('tab', { selected: true, name: '2 / 2' }).waitFor();
      await choosePlan(phone, '45,000');
      await phone.press('byopNextId');
      await phone.press('friendsFamilyAddonShowAddonOnInfoID');
      assert.equal(await phone.find('byopNextId').isEnabled(), false);
      await phone.press('friendsFamilySkipModalButtonId');
      await phone.until(async () => (await total(phone)) === 50_000);
      await phone.waitForButtons();
      await next(phone, WAYS_TO_SIGN_UP);
      assert.deepEqual(savedCart(phone), {
        lines: ['PLAN 7', 'MSISDN', 'ADD_ON 630'],
        number,
        total: 50_000,
      });

      // Back at the add-on: the number is still held, and the add-on can be declined after all.
      await phone.back();
      await phone.press('friendsFamilySkipButtonId');
      await phone.press('friendsFamilyNotInterestedId');
      await phone.shows(WAYS_TO_SIGN_UP);
      assert.deepEqual(savedCart(phone), { lines: ['PLAN 7', 'MSISDN'], number, total: 45_000 });
      assert.equal(phone.backend.received(RESERVATION).length, 1);
    },
  );

  journey(
    `a picked number is reserved at its price, and a late offer does not replace it (${language})`,
    async phone => {
      const release = phone.backend.hold({ path: POOL });
      await join(phone, start);
      await phone.press('iwillchoosemyownNumId');
      await phone.press('cmonFilterGoldId');
      const gold = phone.page.getByTestId(/^cmonMsisdnListVIPNumberId/).first();
      const number = (await gold.textContent())!.replace(/\D/g, '');
      await gold.click();
      // The second tap of a double one must not choose the number beneath.
      await phone.find('cancelID').dblclick();
      await gold.click();
      await phone.press('reserveitnowID');
      release();
      await phone.settle();
      await choosePlan(phone, '10,000');
      assert.deepEqual([await shownNumber(phone), await total(phone)], [number, 260_000]);
      await next(phone, WAYS_TO_SIGN_UP);
      assert.deepEqual(savedCart(phone), { lines: ['PLAN 1', 'MSISDN'], number, total: 260_000 });
    },
  );

  journey(
    `in an uncovered city one goes on all the same, to the gift and a week of trial (${language})`,
    async phone => {
      const variables = withVariables({ ShowWeeklyPlan: 1, showOnlineExclusiveOfferGadgetPopup: true });
      await beAskedAt(phone, samplePoints.notCovered, {
        ...start,
        stored: { ...start.stored, ...seenHint, ...variables },
      });
      assert.match((await phone.find('cityInfoId').textContent())!, /Kut|الكوت/);
      await phone.press('showMeAvailableCitiesBtn');
      await phone.sees(/Karbala|كربلاء/);
      await tapBesideSheet(phone);
      await phone.press('continueBtnId');

      await phone.press('gadgetPopupContinueBtn');
      await phone.press('tryTazuButtonId');
      await phone.press('tryTazuSheetConfirmationBtn1');
      await next(phone, WAYS_TO_SIGN_UP);
      assert.deepEqual([savedCart(phone).lines, savedCart(phone).total], [['PLAN 900', 'MSISDN'], 3000]);

      await phone.back();
      await phone.shows('tryTazuButtonId');
      await phone.back();
      await phone.shows('orderNewSimBtnId');
    },
  );
}

journey('a place without a city holds nobody back', async phone => {
  await beAskedAt(phone, samplePoints.withoutCity, {});
  await phone.shows('defaultMsisdnID');
});

journey(
  'a number that somebody else took gives way to a new one, and every failure can be tried again',
  async phone => {
    phone.backend.steer({ path: POOL, body: [] });
    await join(phone);
    await phone.sees(WENT_WRONG);
    await tapBesideSheet(phone);
    const lost = await shownNumber(phone);
    await choosePlan(phone, '10,000');

    phone.backend.steer({ path: RESERVATION, status: 409, body: { status: 'NUMBER_ALREADY_MAPPED' } });
    const release = phone.backend.hold({ path: POOL });
    await phone.press('byopNextId');
    await phone.shows('AddCardErrorMsgID');
    await phone.sees('this number is not available anymore');
    await tapBesideSheet(phone);
    await phone.sees('Hold on!');
    assert.equal(await phone.find('byopNextId').isEnabled(), false);
    release();
    const number = await shownNumber(phone);
    assert.notEqual(number, lost);

    for (const failure of [
      { path: '/cart/items', body: '' },
      { path: `/inventory/${number.slice(1)}`, status: 500 },
    ]) {
      phone.backend.steer(failure);
      await phone.waitForButtons();
      await phone.press('byopNextId');
      await phone.sees(WENT_WRONG);
      await tapBesideSheet(phone);
    }
    await phone.waitForButtons();
    await next(phone, WAYS_TO_SIGN_UP);
    assert.equal(savedCart(phone).number, number);
  },
);

const CART = '/cart/user-7801234567/items';
const addOn = cartLine('ADD_ON', '630', 5000);

journey(
  'a resumed journey shows its cart; a cheaper plan drops the add-on and keeps the SIM',
  async phone => {
    // The cart comes late, and takes the carousel away while that slides.
    phone.backend.steer({ path: CART, delay: 2500 });
    await openAsNewcomer(phone, {
      stage: 'SELECT_MSISDN',
      plan: '4',
      lines: [addOn, cartLine('SIM', 'esim', 0)],
    });
    await phone.shows('changePlanBtnId');
    await phone.until(async () => (await total(phone)) === 30_000);
    assert.equal(await shownNumber(phone), '07801234567');

    await phone.press('offerDetailsBtnTestId');
    for (let step = 0; step < 3; step += 1) await phone.press('goToPreviousPlanTestId');
    await phone.press('selectThisPlanBottomSheet');
    await next(phone, WAYS_TO_SIGN_UP);
    assert.deepEqual(savedCart(phone), {
      lines: ['SIM esim', 'PLAN 1', 'MSISDN'],
      number: '07801234567',
      total: 10_000,
    });
    assert.equal(phone.backend.received(RESERVATION).length, 0);
  },
);

journey('a cart that comes late replaces no plan that was pressed meanwhile', async phone => {
  const release = phone.backend.hold({ path: CART });
  await openAsNewcomer(phone, { stage: 'SELECT_MSISDN', plan: '4' }, { stored: seenHint });
  await pickPlan(phone, '10,000');
  release();
  await phone.settle();
  await next(phone, WAYS_TO_SIGN_UP);
  assert.deepEqual(savedCart(phone).lines, ['PLAN 1', 'MSISDN']);
});

journey('a plan that was saved long ago has its price of today, until it is sold no more', async phone => {
  const person = await openAsNewcomer(phone, { stage: 'SELECT_MSISDN', plan: '102' }, { stored: seenHint });
  const saved = person.cart!.items.find(({ productType }) => productType === 'PLAN')!.productDetail!;
  saved.longTermPlanDiscount = 1000;
  await phone.restart();
  await phone.shows('changePlanBtnId');
  await phone.until(async () => (await total(phone)) === 39_000);

  saved.combinationId = '77';
  await phone.restart();
  await phone.find('planCarouselId').getByText('10,000').waitFor();
  await phone.settle();
  assert.ok(await phone.find('byopNextId').isDisabled());
});

journey('a plan outlasts the choice of a number, and is in sight among the suggested ones', async phone => {
  const release = phone.backend.hold({ path: CART });
  await openAsNewcomer(phone, { stage: 'SELECT_MSISDN', plan: '7' }, { stored: seenHint });
  await phone.press('iwillchoosemyownNumId');
  await phone.press('cmonMsisdnListVIPNumberId0');
  release();
  await phone.press('reserveitnowID');
  await phone.shows('changePlanBtnId');

  await phone.press('planSelectionSuggestedPlanTextSelectedID');
  await phone.until(async () => {
    const { x, width } = (await phone.find('planCarouselId').getByText('45,000').boundingBox())!;
    return x > 0 && x + width < 375;
  });
});

journey('the plans slide aside and back within their list, which stays', async phone => {
  const release = phone.backend.hold({ path: '/product/catalog/v3?type=PLAN' });
  const notYetSlid = { PLAN_SELECTION_ANIMATION_PLAYED: 'false' };
  const { stored } = rightToLeft;
  await join(phone, { ...rightToLeft, hasClock: true, stored: { ...stored, ...notYetSlid } });
  await phone.page.clock.pauseAt(Date.now() + 60_000);
  release();
  const list = phone.find('planCarouselId');
  const place = async () => {
    const [frame, card] = [await list.boundingBox(), await list.getByRole('radio').first().boundingBox()];
    return [frame!.x, card!.x - frame!.x].map(Math.round);
  };
  const [start, atRest] = await place();
  await phone.page.clock.runFor(3000);
  assert.deepEqual(await place(), [start, atRest + 200]);
  await phone.page.clock.runFor(2100);
  assert.deepEqual(await place(), [start, atRest]);
});

journey('an add-on is not paid for unseen when the number is lost', async phone => {
  await join(phone);
  await choosePlan(phone, '45,000');
  await phone.press('byopNextId');
  await phone.press('friendsFamilyAddonTestId');
  await phone.waitForButtons();
  phone.backend.steer({ path: RESERVATION, status: 409, body: { status: 'NUMBER_ALREADY_MAPPED' } });
  await phone.press('byopNextId');
  await phone.sees('this number is not available anymore');
  await tapBesideSheet(phone);
  await phone.shows('defaultMsisdnID');
  assert.equal(await total(phone), 45_000);
});

journey('with a SIM from a store nothing is saved until its catalogue is there', async phone => {
  // Once when the screen opens, and once more at Next.
  phone.backend.steer({ path: '/product/sim', status: 500 });
  phone.backend.steer({ path: '/product/sim', body: [{ code: 'sim', catalogItemId: '1' }] });
  await openAsNewcomer(
    phone,
    { stage: 'CHECKOUT', journeyType: 'QELO_SIM', plan: '1' },
    { stored: { VENDOR_REF: '"ESIM"' } },
  );
  await phone.press('csChangePlanAndNumberButton');
  await phone.press('activateSelectedEsimGotItButtonTestId');
  await phone.hides('activateSelectedEsimGotItButtonTestId');
  await phone.back();
  await phone.press('byopNextId');
  await phone.sees(WENT_WRONG);
  assert.equal(phone.backend.received('/cart/items').length, 0);
  await tapBesideSheet(phone);
  await phone.waitForButtons();
  await next(phone, 'checkoutTotalAmtTextId');
  assert.match(savedCart(phone).lines.join(), /^PLAN 1,MSISDN,SIM \w/);
});

journey(
  'a number that is lost on a later screen is replaced on coming back, and the account follows',
  async phone => {
    const person = await openAs(phone, '7701000508');
    await agreeToOrder(phone);
    await closeResult(phone, 'purchased by someone else');
    await phone.shows('changePlanBtnId');
    const number = await shownNumber(phone);
    assert.notEqual(number, '07701000508');
    await phone.settle();
    await phone.press('byopNextId');
    await phone.press('friendsFamilySkipButtonId');
    await phone.press('friendsFamilyNotInterestedId');
    await phone.shows('checkoutTotalAmtTextId');
    const { msisdn } = JSON.parse((await stored(phone, 'accountCreationDetails'))!);
    assert.deepEqual([savedCart(phone).number, `0${person.phoneNo}`, `0${msisdn}`], [number, number, number]);
  },
);

journey('a Kivo number goes into the cart without a reservation', async phone => {
  await openAsNewcomer(phone, { stage: 'SELECT_MSISDN', journeyType: 'KIVO_MNP', plan: '1' });
  await phone.shows('changePlanBtnId');
  await next(phone, WAYS_TO_SIGN_UP);
  assert.deepEqual(savedCart(phone), { lines: ['PLAN 1', 'MSISDN'], number: '07801234567', total: 10_000 });
  assert.equal(phone.backend.received(RESERVATION).length + phone.backend.received(POOL).length, 0);
});

journey(
  'three months from the builder keep their price through the details sheet and into the cart',
  async phone => {
    await join(phone);
    await phone.press('planSelectionSuggestedPlanTextSelectedID');
    await phone.press('threeMonthPlanTextId');
    await phone.press('byopNextId');
    await phone.shows('changePlanBtnId');
    const shown = await total(phone);

    await phone.press('offerDetailsBtnTestId');
    assert.equal(await phone.find('goToNextPlanTestId').isEnabled(), false);
    await phone.press('selectThisPlanBottomSheet');
    await phone.press('byopNextId');
    await phone.press('friendsFamilySkipButtonId');
    await phone.press('friendsFamilyNotInterestedId');
    await phone.shows(WAYS_TO_SIGN_UP);
    assert.deepEqual(
      [savedCart(phone).lines, savedCart(phone).total, shown],
      [['PLAN 102', 'MSISDN'], 39_000, 39_000],
    );
  },
);
