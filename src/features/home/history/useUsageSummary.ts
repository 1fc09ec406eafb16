import { useIsFocused } from '@react-navigation/native';
import { useMemo, useRef, useState } from 'react';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useReturnToApp } from '@/ui/hooks/events';
import { useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { actionDashboardDataClear, type DateRange, readUsageHistory } from '../state/dashboard';
import { getLastThreeMonths, getWholeRange, type UsageMonthOption } from './ranges';
import { filterData } from './summaryCards';
import { sumByDay } from './usageByDay';

/** The usage of the last three months: each is asked for when it is first chosen. */
export const useUsageSummary = () => {
  const isFocused = useIsFocused();
  const history = useAppSelector(state => state.dashboardReducer.dashboardUsageData);
  const [months] = useState(() => getLastThreeMonths());
  const [month, setMonth] = useState(months[0]);
  const formattedData = useMemo(
    () => (history ? filterData(sumByDay(history.planUsage)) : undefined),
    [history],
  );

  const range = useRef<DateRange>(months[0]);
  const load = useLoad(() => readUsageHistory(range.current), { onError: () => {} });
  const ask = (wanted: DateRange) => {
    if (load.isBusy) return;
    range.current = wanted;
    load.reload();
  };

  useOnMount(() => () => dispatchAction(actionDashboardDataClear()));
  useReturnToApp(() => isFocused && ask(getWholeRange(months)));

  const chooseMonth = (chosen: UsageMonthOption) => {
    if (!formattedData?.[chosen.value]) ask(chosen);
    setMonth(chosen);
  };

  return { load, months, month, chooseMonth, formattedData };
};
