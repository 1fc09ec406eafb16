import { useEffect, useState } from 'react';
import { dateLibrary } from '@/services/format/dates';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';
import {
  getNextAnchor,
  getPreviousAnchor,
  type GraphView,
  type PlanName,
  type PlanType,
  toggleZone,
  withoutInternational,
} from './chartPoints';

const read = async () => {
  const planTypes = await AppStorage.getDashboardPlanType();
  return {
    planName: (await AppStorage.getDashboardPlanName()) as PlanName | null,
    planTypes: planTypes && (JSON.parse(planTypes) as PlanType[]),
    graphView: (await AppStorage.getDashboardGraphView()) as GraphView | null,
  };
};

/** What the chart shows. All but the period is remembered until the user signs out. */
export const useUsageChoice = () => {
  const [planName, setPlanName] = useState<PlanName>('DATA');
  const [planTypes, setPlanTypes] = useState<PlanType[]>(['LOCAL']);
  const [graphView, setGraphView] = useState<GraphView>('dayview');
  const [anchor, setAnchor] = useState(() => dateLibrary());
  const [isRestored, setIsRestored] = useState(false);

  const restoreStates = async () => {
    const stored = await read();
    if (stored.planName) setPlanName(stored.planName);
    if (stored.planTypes) setPlanTypes(stored.planTypes);
    if (stored.graphView) setGraphView(stored.graphView);
  };
  useEffect(() => {
    restoreStates()
      .catch(logError)
      .finally(() => setIsRestored(true));
  }, []);

  const choosePlanTypes = (chosen: PlanType[]) => {
    setPlanTypes(chosen);
    AppStorage.setDashboardPlanType(JSON.stringify(chosen));
  };

  const choosePlanName = (chosen: PlanName) => {
    setAnchor(dateLibrary());
    setPlanName(chosen);
    AppStorage.setDashboardPlanName(chosen);
    if (chosen === 'DATA') choosePlanTypes(withoutInternational(planTypes));
  };

  const chooseGraphView = (chosen: GraphView) => {
    setAnchor(dateLibrary());
    setGraphView(chosen);
    AppStorage.setDashboardGraphView(chosen);
  };

  // The month view has all months, and stays.
  const isMoving = graphView !== 'monthview';
  const now = dateLibrary();
  return {
    isRestored,
    planName,
    planTypes,
    graphView,
    anchor,
    choosePlanName,
    chooseGraphView,
    toggleZone: (zone: PlanType) => choosePlanTypes(toggleZone(planTypes, zone)),
    previous: isMoving ? getPreviousAnchor(graphView, anchor, now) : undefined,
    next: isMoving ? getNextAnchor(graphView, anchor, now) : undefined,
    setAnchor,
  };
};

export type UsageChoice = ReturnType<typeof useUsageChoice>;
