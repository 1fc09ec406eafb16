import type { UsageMonthOption } from './ranges';
import type { UsageByMonth } from './summaryCards';

/** The screens of the history and what they are opened with. */
export type HistoryScreens = {
  DASHBOARD_ROUTE: undefined;
  DASHBOARD_DETAIL_ROUTE: {
    /** This month first. */
    months: UsageMonthOption[];
    /** Absent when the summary has had no answer. */
    formattedData?: UsageByMonth;
  };
};
