import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { useReturnOfConnection } from '@/services/device/network';
import { useIsConnected } from '@/services/device/network';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { actionDashboardDataClear, actionGetDashboardDataRequest, type DateRange } from '../dashboard';
import { getLastThreeMonths, getWholeRange, type UsageMonthOption } from './ranges';
import { useReturnToForeground } from './returns';
import { filterData } from './summaryCards';
import { sumByDay } from './usageByDay';

/** The usage of the last three months: each is asked for when it is first chosen. */
export const useUsageSummary = (navigation: NavigationProp<ParamListBase>) => {
  const msisdn = useSelector((state: AppState) => state.profileReducer.profile?.phoneNo);
  const { isFetching, dashboardUsageData, dashboardUsageDataError, endedUsageRequests } = useSelector(
    (state: AppState) => state.dashboardReducer,
  );
  const isOnline = useIsConnected();
  const [months] = useState(() => getLastThreeMonths());
  const [month, setMonth] = useState(months[0]);
  /** The last request of this screen, and how many had ended when it was sent. */
  const [asked, setAsked] = useState({ range: months[0] as DateRange, after: endedUsageRequests });
  const isInFlight = asked.after === endedUsageRequests;
  const formattedData = useMemo(
    () => (dashboardUsageData ? filterData(sumByDay(dashboardUsageData.planUsage)) : undefined),
    [dashboardUsageData],
  );

  const ask = ({ startDate, endDate }: DateRange) => {
    setAsked({ range: { startDate, endDate }, after: endedUsageRequests });
    dispatchAction(actionGetDashboardDataRequest({ msisdn, startDate, endDate }));
  };

  useEffect(() => {
    ask(months[0]);
    return () => dispatchAction(actionDashboardDataClear());
  }, []);

  useReturnOfConnection(() => {
    if (!isFetching && (isInFlight || dashboardUsageDataError)) ask(asked.range);
  });

  // The answer takes the place of all that is held, which stays if there is none.
  useReturnToForeground(navigation, () => {
    if (!isInFlight) ask(getWholeRange(months));
  });

  const chooseMonth = (chosen: UsageMonthOption) => {
    if (!formattedData?.[chosen.value] && !isInFlight) ask(chosen);
    setMonth(chosen);
  };

  return { isWaiting: isFetching || (isInFlight && isOnline), months, month, chooseMonth, formattedData };
};
