import { page } from '../answers';
import { lastPage } from '../outside/lastPage';
import { gateway, get, site } from '../routes';

export const game = gateway('gamification', [
  get('/gamification/config', ({ me }) => ({ isGamificationEnabled: me.promotions.includes('game') })),
  // A play waits only for whoever asks for it.
  get('/gamification/prize/query?banner={0}', ({ params: [isFromBanner], headers }) =>
    isFromBanner === 'true' ? { webviewUrl: `http://${headers.host}/outside/game` } : {},
  ),
]);

export const gamePage = site('/outside/game', [
  get('', () =>
    page(
      `<body style="margin: 0; padding: 40px; background: #3a257c; color: white; font-family: sans-serif">
        <h1>Scratch and win</h1>
        <a style="color: white" href="/outside/game/goBackToMobile">Back to the app</a>
      </body>`,
    ),
  ),
  get('/goBackToMobile', () => lastPage('')),
]);
