import { getPlanValidity } from './planValidity';

const bought = '2024-01-01T10:00:00Z';
const monthLater = '2024-01-31T10:00:00Z';
const earlier = '2024-01-20T10:00:00Z';
const threeMonthsLater = '2024-03-31T10:00:00Z';
const active = { status: 'active', purchaseTime: bought, expiryDate: monthLater };

test.each([
  ['renews by itself', { ...active, byobEndTime: '' }, monthLater],
  ['ends early', { ...active, byobEndTime: earlier }, earlier],
  ['runs for three months', { ...active, byobEndTime: threeMonthsLater }, threeMonthsLater],
  ['ran for three months', { ...active, status: 'grace', byobEndTime: threeMonthsLater }, monthLater],
  [
    'is followed by one of three months',
    { ...active, byobEndTime: earlier, isManageNextMonth: true, addlInfo1: 'LongTerm' },
    monthLater,
  ],
  ['is not known', null, undefined],
])('the end of a plan that %s', (_, usage, end) => {
  expect(getPlanValidity(usage).planExpiryDate).toBe(end);
});

test('a long-term plan has more than 30 whole days, and holds', () => {
  const { isLongTermPlan } = getPlanValidity(active);
  expect(isLongTermPlan(bought, '2024-02-01T09:00:00Z')).toBe(false);
  expect(isLongTermPlan(bought, '2024-02-01T10:00:00Z')).toBe(true);
  expect(isLongTermPlan(bought, '')).toBe(false);
  expect(getPlanValidity({ status: 'grace' }).isLongTermPlan(bought, threeMonthsLater)).toBe(false);
});
