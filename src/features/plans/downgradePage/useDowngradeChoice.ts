import { useState } from 'react';
import {
  choicesOf,
  getDataCombinationByVoice,
  getVoiceCombinationByData,
  planAt,
} from '@/features/catalogue/state/planChoices';
import type { PlanInForce } from '@/features/line/state/planValidity';
import { getState } from '@/services/state/handle';
import { dial } from '@/ui/ItemScroller/dial';
import { useTurning } from '@/ui/ItemScroller/useTurning';
import { readSmallerPlans } from './smallerPlans';

/** The plans to step down to. It begins on the plan in force, and each picker leads the other. */
export function useDowngradeChoice(opened: PlanInForce) {
  // Once: the pickers hold positions, which would be other plans in another list.
  const [smaller] = useState(() =>
    readSmallerPlans(opened, getState().productCatalogReducer.catalogItemsData?.Results),
  );
  const [choices] = useState(() => choicesOf(smaller.plans));

  const [position, setPosition] = useState(() => {
    const placeOf = (values: string[], total: unknown) =>
      values.findIndex(value => Number(value) === Number(total));
    const data = placeOf(choices.data, opened.byop.data?.total);
    const voice = Math.max(0, placeOf(choices.voice, opened.byop.voice?.total));
    return data < 0 ? { data, voice } : getVoiceCombinationByData(choices, data, voice);
  });

  return {
    ...useTurning(),
    paidPrice: smaller.paidPrice,
    isMinimal: smaller.isMinimal,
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
