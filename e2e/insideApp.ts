import type { Phone } from './harness';

type App = {
  /** The navigation handle of the screen on top. */
  navigation: { navigate: (route: string, params?: object) => void };
  route: { name: string; params?: any };
  store: { dispatch: (action: object) => void; getState: () => any };
};

/**
 * Does inside the app what a screen that is still to come will do: for roads that begin there.
 * Remove it together with its last use.
 */
export const insideApp = <Result, Given>(
  phone: Phone,
  act: (app: App, given: Given) => Result,
  given?: Given,
): Promise<Result> =>
  phone.page.evaluate(
    ([source, value]) => {
      const root = document.getElementById('root') as any;
      const container = Object.keys(root).find(key => key.startsWith('__reactContainer'))!;
      const app = {} as App;
      // Without a function of its own: those get a mark from the compiler that the page does not know.
      const waiting = [root[container].stateNode.current];
      for (let fiber = waiting.pop(); fiber; fiber = waiting.pop()) {
        const { store, navigation, route } = fiber.memoizedProps ?? {};
        if (store?.dispatch) app.store = store;
        if (navigation?.push && route?.name) Object.assign(app, { navigation, route });
        waiting.push(...[fiber.sibling, fiber.child].filter(Boolean));
      }
      return new Function(`return ${source}`)()(app, value);
    },
    [act.toString(), given] as const,
  );
