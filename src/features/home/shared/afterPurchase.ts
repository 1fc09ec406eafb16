import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { useRequest } from '@/ui/hooks/useRequest';
import { reloadLine } from '../state/reloadLine';

/** Home after a purchase. A top-up that was opened for it goes back to its first screen. */
export const goHomeAfterPurchase = ({ navigate }: Pick<Navigation, 'navigate'>) => {
  appEventBus.emit(APP_EVENTS_ENUM.popNavigationTopupAndPay, '');
  navigate(HOME_ROUTE);
};

/** Reads the line anew behind the screen's loader, and then goes home, which shows what was bought. */
export function useHomeAfterPurchase() {
  const navigation = useAppNavigation();
  const go = () => goHomeAfterPurchase(navigation);
  const { send, isBusy } = useRequest(reloadLine, { onAnswer: go, onError: go });
  return { go: () => send(undefined), isBusy };
}
