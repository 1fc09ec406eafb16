import { reloadLine } from '@/features/line/state/reloadLine';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import type { Navigation } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';

/** Home after a purchase. A top-up that was opened for it goes back to its first screen. */
export const goHomeAfterPurchase = ({ navigate }: Pick<Navigation, 'navigate'>) => {
  appEventBus.emit(APP_EVENTS_ENUM.popNavigationTopupAndPay, '');
  navigate(HOME_ROUTE);
};

/** Home shows what was bought, once the line has been read anew. Nobody waits for that on the page of the purchase. */
export const reloadAndGoHome = (navigation: Pick<Navigation, 'navigate'>) => {
  reloadLine();
  goHomeAfterPurchase(navigation);
};
