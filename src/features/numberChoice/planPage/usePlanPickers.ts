import { useEffect, useMemo, useRef, useState } from 'react';
import type { PlanCombination } from '@/features/plans/state/catalogue';
import {
  choicesOf,
  getDataCombinationByVoice,
  getVoiceCombinationByData,
  planAt,
  type Position,
  positionOf,
  readOfferedPlans,
} from '@/features/plans/state/planChoices';
import { useAppSelector } from '@/services/state/appState';
import type { ItemScrollerHandle } from '@/ui/ItemScroller';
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
  const [position, setPosition] = useState<Position>({ data: 0, voice: 0 });
  const [suggestedId, setSuggestedId] = useState<string>();
  const [tab, setTab] = useState<Tab>('build');
  const dataPicker = useRef<ItemScrollerHandle>(null);
  const voicePicker = useRef<ItemScrollerHandle>(null);
  const chosen = useRef<PlanCombination>(undefined);
  const { isTurning, onTurning } = useTurning();

  const moveTo = (next: Position, isAnimated = false) => {
    chosen.current = planAt(choices, next);
    setPosition(next);
    dataPicker.current?.snapToItem(Math.max(0, next.data), isAnimated);
    voicePicker.current?.snapToItem(Math.max(0, next.voice), isAnimated);
  };

  // A plan in the cart wins over the default one, and what was chosen here stays through a new catalogue.
  useEffect(() => {
    if (!choices.plans.length) return;
    const inCart = cart?.items?.find(({ productType }) => productType === 'PLAN')?.productDetail;
    const byDefault = choices.plans.find(({ combinationId }) => combinationId === String(defaultPlanId));
    const start = (inCart as PlanCombination) ?? chosen.current ?? byDefault ?? choices.plans[0];
    moveTo(positionOf(choices, start));
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Only these two move the pickers by themselves.
  }, [choices, cart]);

  const changeData = (data: number, isAnimated?: boolean) => {
    if (data !== position.data) moveTo(getVoiceCombinationByData(choices, data, position.voice), isAnimated);
  };
  const changeVoice = (voice: number, isAnimated?: boolean) => {
    if (voice !== position.voice)
      moveTo(getDataCombinationByVoice(choices, position.data, voice), isAnimated);
  };
  /** An arrow, unlike a swipe, leaves the suggested plan. */
  const step = (change: (index: number, isAnimated: boolean) => void, index: number) => () => {
    setSuggestedId(undefined);
    change(index, true);
  };

  const rowToggleSelection = (row: PlanCombination) => {
    const isOn = row.combinationId !== suggestedId;
    setSuggestedId(isOn ? row.combinationId : undefined);
    moveTo(isOn ? positionOf(choices, row) : getVoiceCombinationByData(choices, 0, 0), true);
  };

  const showTab = (shown: Tab) => {
    setTab(shown);
    if (shown === 'build') moveTo(position);
  };

  return {
    choices,
    plan: planAt(choices, position),
    isTurning,
    tab,
    showTab,
    suggestedId,
    rowToggleSelection,
    data: {
      ref: dataPicker,
      itemArray: choices.data,
      currentIndex: position.data,
      onTurning: onTurning('data'),
      onIndexChange: changeData,
      goToPreviousIndex: step(changeData, position.data + 1),
      goToNextIndex: step(changeData, position.data - 1),
    },
    voice: {
      ref: voicePicker,
      itemArray: choices.voice,
      currentIndex: position.voice,
      onTurning: onTurning('voice'),
      onIndexChange: changeVoice,
      goToPreviousIndex: step(changeVoice, position.voice + 1),
      goToNextIndex: step(changeVoice, position.voice - 1),
    },
  };
};
