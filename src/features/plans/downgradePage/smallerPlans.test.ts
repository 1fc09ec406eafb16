import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { readSmallerPlans } from './smallerPlans';

const plan = (combinationId: string, data: string, voice: string, price = '10000') =>
  ({ combinationId, data, voice, price, display: '1' }) as PlanCombination;

const read = (combinationId: string, plans: PlanCombination[], total = '10') => {
  const byop = {
    data: { parentCatalogItemId: '480', total, consumed: 4 },
    voice: { total: 500, consumed: '200' },
  };
  const MetadataList = [{ Name: 'ByobCombinations', Value: JSON.stringify(plans) }];
  return readSmallerPlans({ byop, combinationId }, [
    { CatalogItemId: '480', TemplateAttr: {}, MetadataList },
  ]);
};

const plans = [
  plan('small', '3', '300'),
  plan('tight', '6', '300'),
  plan('short', '5', '500'),
  plan('same', '10', '500'),
  plan('free', '10', '500', ''),
  { ...plan('hidden', '10', '500'), display: '0' },
  plan('bigger', '20', '500'),
  plan('unlimited', '-1', '500'),
  plan('900', '10', '500'),
];

test.each([
  ['into the plans that hold it', 'same', '10', ['tight', 'same', 'free', '900']],
  ['into unlimited plans only', 'unlimited', '-1', ['unlimited']],
  ['nowhere during the weekly trial', '900', '10', []],
  ['nowhere while nobody knows what is being paid', 'free', '10', []],
  ['nowhere from a plan that is unknown', 'other', '10', []],
])('the use so far fits %s', (_, combinationId, total, smaller) => {
  const found = read(combinationId, plans, total);
  expect(found.plans.map(({ combinationId: id }) => id)).toEqual(smaller);
  expect(found.isMinimal).toBe(false);
});

test('the smallest plan is smaller in both', () => {
  const list = [plan('a', '10', '500'), plan('b', '5', '600'), plan('c', '3', '300')];
  expect(['a', 'b', 'c'].map(id => read(id, list).isMinimal)).toEqual([false, false, true]);
});
