import type { Screens } from '@/services/state/feature';
import { Dashboard } from './history/Dashboard';
import { DashboardSummary } from './history/DashboardSummary';
import { Home } from './Home';

export const screens = {
  HOME_ROUTE: () => Home,
  DASHBOARD_ROUTE: () => DashboardSummary,
  DASHBOARD_DETAIL_ROUTE: () => Dashboard,
} satisfies Screens;
