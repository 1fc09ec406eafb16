import type { PlanCombination, ProductCatalogue } from './catalogue';
import { findBaseItem, isDisplayed, readCombinations, UNLIMITED_DATA_VALUE } from './plans';

/** The plans on offer. Nothing when the catalogue does not tell them. */
export const readOfferedPlans = (catalogue: ProductCatalogue | null) =>
  readCombinations(findBaseItem(catalogue?.Results), 'ByobCombinations')?.filter(isDisplayed);

const distinct = (values: string[]) => [...new Set(values)].sort((a, b) => Number(a) - Number(b));

/** Everything that can be chosen from a list of plans. "Unlimited" comes last, other codes as the numbers they are. */
export const choicesOf = (plans: PlanCombination[]) => {
  const data = distinct(plans.map(plan => plan.data));
  const limited = data.filter(value => value !== UNLIMITED_DATA_VALUE);
  return {
    plans,
    data: limited.length < data.length ? [...limited, UNLIMITED_DATA_VALUE] : data,
    voice: distinct(plans.map(plan => plan.voice)),
    suggested: plans
      .filter(({ suggested }) => suggested === '1')
      .sort((a, b) => Number(a.price) - Number(b.price)),
  };
};

type Choices = ReturnType<typeof choicesOf>;

/** Indexes of the two pickers. -1: a value that is no longer offered. */
export type Position = { data: number; voice: number };

export const planAt = ({ plans, data, voice }: Choices, position: Position) =>
  plans.find(plan => plan.data === data[position.data] && plan.voice === voice[position.voice]);

export const positionOf = ({ data, voice }: Choices, plan: Pick<PlanCombination, 'data' | 'voice'>) => ({
  data: data.indexOf(plan.data),
  voice: voice.indexOf(plan.voice),
});

/** The next place from `start` on that fits, going on from the first after the last; the first when none fits. */
const scan = (values: string[], start: number, fits: (index: number) => unknown) => {
  const places = values.map((_, step) => (Math.max(0, start) + step) % values.length);
  return places.find(fits) ?? 0;
};

// One picker leads, and the other goes to the nearest value that is sold together with it.

export const getVoiceCombinationByData = (choices: Choices, data: number, voice: number): Position => ({
  data,
  voice: scan(choices.voice, voice, index => planAt(choices, { data, voice: index })),
});

export const getDataCombinationByVoice = (choices: Choices, data: number, voice: number): Position => ({
  data: scan(choices.data, data, index => planAt(choices, { data: index, voice })),
  voice,
});
