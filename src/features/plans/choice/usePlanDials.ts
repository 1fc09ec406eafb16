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
  const planOf = (amounts?: PlanAmounts) => find(amounts) ?? find(start);
  const plan = planOf(chosen);

  const dataValues = useMemo(() => getSortedDataAndVoicePlansFromCombinations(plans).dataPlan, [plans]);
  const voiceValues = useMemo(() => getVoiceArrayForData(plans, plan?.data), [plans, plan?.data]);

  // Both pickers can come to rest at once: each goes on from the newest choice, which may not be drawn yet.
  const chooseData = (data: string) =>
    choose(now => {
      const before = planOf(now);
      const minutes = getVoiceArrayForData(plans, data);
      const position = getVoiceArrayForData(plans, before?.data).indexOf(before?.voice ?? '');
      return { data, voice: (keepsMinutesPosition && minutes[position]) || minutes[0] };
    });
  const chooseVoice = (voice: string) => choose(now => find({ data: planOf(now)?.data ?? '', voice }) ?? now);

  return {
    plan,
    /** Without amounts: back to the start. */
    choose,
    data: dial(dataValues, dataValues.indexOf(plan?.data ?? ''), index => chooseData(dataValues[index])),
    voice: dial(voiceValues, voiceValues.indexOf(plan?.voice ?? ''), index =>
      chooseVoice(voiceValues[index]),
    ),
  };
}
