import { useMemo, useState } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import {
  getSortedDataAndVoicePlansFromCombinations,
  getVoiceArrayForData,
} from '@/features/catalogue/state/plans';
import { dial } from '@/ui/ItemScroller/dial';

export type PlanAmounts = Pick<PlanCombination, 'data' | 'voice'>;

/** The least data, with its fewest minutes. */
export const smallestOf = (plans: readonly PlanCombination[]): PlanAmounts | undefined => {
  const [data] = getSortedDataAndVoicePlansFromCombinations(plans).dataPlan;
  return data === undefined ? undefined : { data, voice: getVoiceArrayForData(plans, data)[0] };
};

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
  const chooseData = (next: (now: number) => number) =>
    choose(now => {
      const before = planOf(now);
      const data = dataValues[next(dataValues.indexOf(before?.data ?? ''))];
      if (data === before?.data) return now;
      const minutes = getVoiceArrayForData(plans, data);
      const position = getVoiceArrayForData(plans, before?.data).indexOf(before?.voice ?? '');
      return { data, voice: (keepsMinutesPosition && minutes[position]) || minutes[0] };
    });
  const chooseVoice = (next: (now: number) => number) =>
    choose(now => {
      const { data = '', voice = '' } = planOf(now) ?? {};
      return find({ data, voice: voiceValues[next(voiceValues.indexOf(voice))] }) ?? now;
    });

  return {
    plan,
    /** Without amounts: back to the start. */
    choose,
    data: dial(dataValues, dataValues.indexOf(plan?.data ?? ''), chooseData),
    voice: dial(voiceValues, voiceValues.indexOf(plan?.voice ?? ''), chooseVoice),
  };
}
