import assert from 'node:assert/strict';
import { shownIn } from './buying';
import { journey, type Phone } from './harness';
import { join, savedCart } from './joining';

const CUSTOMISE = 'planSelectionSuggestedPlanTextSelectedID';
const HINT_SEEN = 'PLAN_SCROLLER_ANIMATION_COMPLETED';

const dataWheel = (phone: Phone) => phone.page.getByRole('slider', { name: 'Data' });

const costs = (phone: Phone, price: string) =>
  phone.until(
    async () => (await phone.find('addOnSelectionTotalAmountTextID').textContent()) === `${price} IQD`,
  );

const wheelShows = (phone: Phone, value: string) =>
  phone.until(async () => (await shownIn(dataWheel(phone))) === value);

/** Goes on with the plan that was built, and gives the cart that is saved. */
const takePlan = async (phone: Phone) => {
  await phone.press('byopNextId');
  await phone.hides('selectPlantxtMsg');
  await phone.shows('changePlanBtnId');
  await phone.press('byopNextId');
  await phone.press('friendsFamilySkipButtonId');
  await phone.press('friendsFamilyNotInterestedId');
  await phone.shows('acSignupBtnId');
  return savedCart(phone);
};

journey('a plan is built by arrows, keys and the offer sheet, and taken to the number', async phone => {
  await join(phone, { stored: { [HINT_SEEN]: 'true' } });
  await phone.press(CUSTOMISE);
  await phone.press('threeMonthPlanTextId');
  await costs(phone, '39,000');
  await phone.press('itemScrollerUp2ID');
  // The minutes keep their position, and go to the first where there is no such position.
  await phone.press('itemScrollerUp1ID');
  await costs(phone, '72,800');
  await dataWheel(phone).press('ArrowUp');
  await costs(phone, '91,000');

  await phone.press('offerDetailsBtnTestId');
  await phone.sees('91,000 IQD / 3 Months');
  await phone.press('goToPreviousPlanTestId');
  await phone.press('selectThisPlanBottomSheet');
  await costs(phone, '72,800');
  await phone.press('itemScrollerDown2ID');
  await phone.press('offerDetailsBtnTestId');
  await phone.press('planOfferBottomSheetCloseTestId');

  const { lines, total } = await takePlan(phone);
  assert.deepEqual([lines, total], [['PLAN 104', 'MSISDN'], 65_000]);
  assert.match(phone.backend.received('/cart/items').at(-1)!.body, /"planCategory":"LONGTERM"/);
});

journey('the wheel shows once that it turns, and a turn during the hint counts', async phone => {
  await join(phone);
  await phone.press(CUSTOMISE);
  await phone.find('itemScrollerUp1ID').dblclick();
  await wheelShows(phone, '30GB');
  await wheelShows(phone, '15GB');
  await wheelShows(phone, '60GB');
  await costs(phone, '25,000');

  await dataWheel(phone).hover();
  await phone.page.mouse.wheel(0, 100);
  await costs(phone, '45,000');
  await phone.leaveAlone(2000);
  assert.equal(await shownIn(dataWheel(phone)), 'Unlimited');
  assert.equal(await phone.page.evaluate(key => localStorage.getItem(key), HINT_SEEN), 'true');
  assert.deepEqual((await takePlan(phone)).lines, ['PLAN 7', 'MSISDN']);
});
