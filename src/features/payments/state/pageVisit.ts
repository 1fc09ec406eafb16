import type { Navigation } from '@/services/navigation';
import type { AppState } from '@/services/state/appState';
import { stateFulfils } from '@/services/state/handle';

/** What a payment needs of its screen, whose loader must be gone while a page is open. */
export type PayingScreen = {
  navigation: Navigation;
  setIsPageOpen: (isOpen: boolean) => void;
  /** Ends when the screen goes. A visit that outlived it would take the next payment's result for its own. */
  whenGone: () => Promise<void>;
};

export type WalletPageRoute = 'WALLET_PAYMENT' | 'TOP_UP_MOVRA_WEBVIEW';

/** Opens a page, and ends when that has left its result in the store or the user has come back without one. */
export async function visitPage(
  { navigation, setIsPageOpen, whenGone }: PayingScreen,
  route: WalletPageRoute | 'CustomWebview',
  webviewUrl: string,
  hasResult: (state: AppState) => boolean,
) {
  if (!navigation.isFocused()) return;
  let isOver = false;
  let stopListening = () => {};
  const comingBack = new Promise(resolve => (stopListening = navigation.addListener('focus', resolve)));
  setIsPageOpen(true);
  navigation.navigate(route, { webviewUrl });
  await Promise.race([comingBack, whenGone(), stateFulfils(state => isOver || hasResult(state))]);
  isOver = true;
  stopListening();
  setIsPageOpen(false);
}
