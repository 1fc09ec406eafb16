import * as routes from '@/services/routes';
import { entries, Stack } from './stack';
import { noSwipeBack, settingsScreens } from './tabStacks';

/** The signed-in app: the tabs, and the screens that open over them. */
export const DashboardNavigation = () => (
  <Stack>
    {entries([
      routes.HOME_SCREEN_ROUTE,
      [routes.ACTIVATION_COMPLETE_IN_APP, noSwipeBack],
      routes.TOP_UP_STACK,
      routes.TOP_UP_MOVRA_WEBVIEW,
      routes.GENERIC_WEBVIEW,
      routes.CUSTOM_WEBVIEW,
      [routes.PAYMENT_SETTINGS_ADD_CARD_ROUTE, noSwipeBack],
      ...settingsScreens,
    ])}
  </Stack>
);
