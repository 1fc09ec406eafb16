import { useMemo, useState } from 'react';
import type { PlanCombination } from '../state/catalogue';
import { getSortedDataAndVoicePlansFromCombinations, getVoiceArrayForData } from '../state/planHelpers';

/** One picker. Its index is -1 while nothing is chosen. */
export type Dial = { values: readonly string[]; index: number; moveTo: (index: number) => void };

export type PlanAmounts = Pick<PlanCombination, 'data' | 'voice'>;

/** The least data, with its fewest minutes. */
export const smallestOf = (plans: readonly PlanCombination[]): PlanAmounts | undefined => {
  const [data] = getSortedDataAndVoicePlansFromCombinations(plans).dataPlan;
  return data === undefined ? undefined : { data, voice: getVoiceArrayForData(plans, data)[0] };
};

/** Pickers also report the moves that they were asked for: the position already held changes nothing. */
export const dial = (values: readonly string[], index: number, move: (index: number) => void): Dial => ({
  values,
  index,
  moveTo: to => {
    if (to !== index && to in values) move(to);
  },
});

/**
 * Data first, then one of the minutes that are sold with it. It holds the amounts and not their positions,
 * so that a new catalogue moves nothing. Until something is chosen it stands on `start`.
 */
export function usePlanDials(
  plans: readonly PlanCombination[],
  start: PlanAmounts | undefined,
  { keepsMinutesPosition = false } = {},
) {
  const [chosen, choose] = useState<PlanAmounts>();
  const find = (amounts?: PlanAmounts) =>
    plans.find(({ data, voice }) => data === amounts?.data && voice === amounts.voice);
  const plan = find(chosen) ?? find(start);

  const dataValues = useMemo(() => getSortedDataAndVoicePlansFromCombinations(plans).dataPlan, [plans]);
  const voiceValues = useMemo(() => getVoiceArrayForData(plans, plan?.data), [plans, plan?.data]);
  const voiceIndex = voiceValues.indexOf(plan?.voice ?? '');

  return {
    plan,
    /** Without amounts: back to the start. */
    choose,
    data: dial(dataValues, dataValues.indexOf(plan?.data ?? ''), index => {
      const minutes = getVoiceArrayForData(plans, dataValues[index]);
      choose({ data: dataValues[index], voice: (keepsMinutesPosition && minutes[voiceIndex]) || minutes[0] });
    }),
    voice: dial(
      voiceValues,
      voiceIndex,
      index => plan && choose({ data: plan.data, voice: voiceValues[index] }),
    ),
  };
}
