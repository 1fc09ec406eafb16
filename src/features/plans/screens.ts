import type { Screens } from '@/services/state/feature';
import { PlanBooster } from './boosters/PlanBooster';
import { PlanBuilder } from './builder/PlanBuilder';
import { BuyNewPlan } from './buyNow/BuyNewPlan';
import { DowngradePlan } from './downgradePage/DowngradePlan';
import { NextMonthPlan } from './nextMonthPage/NextMonthPlan';

export const screens = {
  PLAN_SELECTION_NEW: () => PlanBuilder,
  NEXT_MONTH_PLAN: () => NextMonthPlan,
  BUY_NEW_PLAN: () => BuyNewPlan,
  PLAN_BOOSTER: () => PlanBooster,
  DOWNGRADE_PLAN: () => DowngradePlan,
} satisfies Screens;
