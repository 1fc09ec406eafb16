import { whenPaid } from '../additions';
import { page } from '../answers';
import { lastPage } from '../outside/lastPage';
import { trait } from '../person';
import { gateway, get, site } from '../routes';

/** A play that was won waits until the game is opened. */
const plays = trait(() => ({ waitsFrom: Infinity }));

const DRAW_TAKES = 3000;

whenPaid.push(({ type }, person) => {
  if (['BOOSTER', 'ADD_ON', 'TOP_UP'].includes(type)) plays(person).waitsFrom = Date.now() + DRAW_TAKES;
});

export const game = gateway('gamification', [
  get('/gamification/config', ({ me }) => ({ isGamificationEnabled: me.promotions.includes('game') })),
  get('/gamification/prize/query?banner={0}', ({ params: [isFromBanner], headers, me }) =>
    isFromBanner === 'true' || plays(me).waitsFrom <= Date.now()
      ? { webviewUrl: `http://${headers.host}/outside/game?player=${me.user}` }
      : {},
  ),
]);

export const gamePage = site('/outside/game', [
  get('?player={0}', ({ params: [player], state }) => {
    plays(state.customer(player)).waitsFrom = Infinity;
    return page(
      `<body style="margin: 0; padding: 40px; background: #3a257c; color: white; font-family: sans-serif">
        <h1>Scratch and win</h1>
        <a style="color: white" href="/outside/game/goBackToMobile">Back to the app</a>
      </body>`,
    );
  }),
  get('/goBackToMobile', () => lastPage('')),
]);
