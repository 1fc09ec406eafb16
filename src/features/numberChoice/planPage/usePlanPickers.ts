import { useEffect, useMemo, useState } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import {
  choicesOf,
  getDataCombinationByVoice,
  getVoiceCombinationByData,
  planAt,
  type Position,
  positionOf,
  readOfferedPlans,
} from '@/features/catalogue/state/planChoices';
import { useAppSelector } from '@/services/state/appState';
import { useOnChange } from '@/ui/hooks/timing';
import { dial } from '@/ui/ItemScroller/dial';
import { useTurning } from '@/ui/ItemScroller/useTurning';

export type Tab = 'build' | 'suggested';

/** The plans on offer: they stay when a later catalogue does not tell them. */
const useOfferedPlans = () => {
  const catalogue = useAppSelector(state => state.planSelectionReducer.response);
  const [plans, setPlans] = useState<PlanCombination[]>([]);
  useEffect(() => {
    const offered = readOfferedPlans(catalogue);
    if (offered) setPlans(offered);
  }, [catalogue]);
  return useMemo(() => choicesOf(plans), [plans]);
};

/** The chosen data and minutes. They always end on a plan that is sold. */
export const usePlanPickers = (defaultPlanId: string | number) => {
  const choices = useOfferedPlans();
  const cart = useAppSelector(state => state.cartServiceReducer.cartResponse);
  const [{ isAnimated, ...position }, setPosition] = useState({ data: 0, voice: 0, isAnimated: false });
  const [suggestedId, setSuggestedId] = useState<string>();
  const [tab, setTab] = useState<Tab>('build');
  const { isTurning, onTurning } = useTurning();

  /** Goes on from the newest position, which may not be drawn yet: both pickers can come to rest at once. */
  const move = (next: (now: Position) => Position, isAnimated = false) =>
    setPosition(now => ({ ...next(now), isAnimated }));

  // A plan in the cart wins over the default one, and what was chosen here stays through a new catalogue.
  const inCart = cart?.items?.find(({ productType }) => productType === 'PLAN')?.productDetail as
    PlanCombination | undefined;
  useOnChange(choices, (_, before) => {
    const [first] = choices.plans;
    const byDefault = choices.plans.find(({ combinationId }) => combinationId === String(defaultPlanId));
    if (first) move(now => positionOf(choices, inCart ?? planAt(before, now) ?? byDefault ?? first));
  });
  useOnChange(cart, () => inCart && move(() => positionOf(choices, inCart)));

  /** An arrow, unlike a swipe, leaves the suggested plan. */
  const turn = (next: (now: Position) => Position, isByArrow: boolean) => {
    if (isByArrow) setSuggestedId(undefined);
    move(next, isByArrow);
  };

  const rowToggleSelection = (row: PlanCombination) => {
    const isOn = row.combinationId !== suggestedId;
    setSuggestedId(isOn ? row.combinationId : undefined);
    move(() => (isOn ? positionOf(choices, row) : getVoiceCombinationByData(choices, 0, 0)), true);
  };

  return {
    choices,
    /** Of the tab in front: the pickers may have been turned since a plan was marked in the short list. */
    plan:
      tab === 'build'
        ? planAt(choices, position)
        : choices.suggested.find(({ combinationId }) => combinationId === suggestedId),
    isTurning,
    onTurning,
    tab,
    showTab: setTab,
    suggestedId,
    rowToggleSelection,
    isAnimated,
    data: dial(choices.data, position.data, (next, isByArrow) =>
      turn(now => getVoiceCombinationByData(choices, next(now.data), now.voice), isByArrow),
    ),
    voice: dial(choices.voice, position.voice, (next, isByArrow) =>
      turn(now => getDataCombinationByVoice(choices, now.data, next(now.voice)), isByArrow),
    ),
  };
};
