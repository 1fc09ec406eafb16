import { useMemo, useState } from 'react';
import type { RouteParams } from '@/services/navigation';
import { dial } from '@/ui/ItemScroller/dial';
import { useTurning } from '@/ui/ItemScroller/useTurning';
import {
  choicesOf,
  getDataCombinationByVoice,
  getVoiceCombinationByData,
  planAt,
} from '../state/planChoices';

/** The plans to step down to. It begins on the plan in force, and each picker leads the other. */
export function useDowngradeChoice({
  downgradePlanCombinations,
  byop,
  selectedDataObj,
}: RouteParams['DOWNGRADE_PLAN']) {
  const choices = useMemo(() => {
    // Without the price that is being paid nobody can tell what comes back.
    const plans = Number(selectedDataObj?.price) > 0 ? downgradePlanCombinations : [];
    return choicesOf(plans.filter(({ voice }) => Number(voice) <= Number(byop?.voice?.total)));
  }, [downgradePlanCombinations, byop, selectedDataObj]);

  const [position, setPosition] = useState(() => {
    const placeOf = (values: string[], total: unknown) =>
      values.findIndex(value => Number(value) === Number(total));
    const data = placeOf(choices.data, byop?.data?.total);
    const voice = Math.max(0, placeOf(choices.voice, byop?.voice?.total));
    return data < 0 ? { data, voice } : getVoiceCombinationByData(choices, data, voice);
  });

  return {
    ...useTurning(),
    plan: planAt(choices, position),
    hasValues: choices.plans.length > 0,
    hasChoice: choices.data.length + choices.voice.length > 2,
    data: dial(choices.data, position.data, next =>
      setPosition(now => getVoiceCombinationByData(choices, next(now.data), now.voice)),
    ),
    voice: dial(choices.voice, position.voice, next =>
      setPosition(now => getDataCombinationByVoice(choices, now.data, next(now.voice))),
    ),
  };
}
