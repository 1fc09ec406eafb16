import { emptyContent, usageDataMapper } from './content';

const DAY = 24 * 60 * 60 * 1000;
const daysFromNow = (days: number) => new Date(Date.now() + days * DAY).toISOString();

test.each([
  ['begins the lock', 90, 30.5, false, true],
  ['keeps what was, in its last month', 90, 29.5, true, true],
  ['keeps what was, in its last month', 90, 29.5, false, false],
  ['has no lock when it is short', 60, 40, false, false],
])('a plan that ends %s', (_, length, daysLeft, wasLocked, isLocked) => {
  const usage = {
    purchaseTime: daysFromNow(daysLeft - length),
    byobEndTime: daysFromNow(daysLeft),
    expiryDate: daysFromNow(1),
  };
  const previous = { ...emptyContent, enableManageNextMonth: wasLocked };
  expect(usageDataMapper(usage, [], previous).enableManageNextMonth).toBe(isLocked);
  expect(usageDataMapper({ ...usage, byobEndTime: '' }, [], previous).enableManageNextMonth).toBe(false);
});
