import type { Phone } from './harness';

/** Opens one of the screens to which nothing in the app leads. All others are reached by presses. */
export const openScreen = (phone: Phone, route: string, params?: object) =>
  phone.page.evaluate(
    target => {
      const root = document.getElementById('root') as any;
      const container = Object.keys(root).find(key => key.startsWith('__reactContainer'))!;
      // The last handle in the tree is that of the screen on top.
      let onTop;
      const waiting = [root[container].stateNode.current];
      for (let fiber = waiting.pop(); fiber; fiber = waiting.pop()) {
        const props = fiber.memoizedProps;
        if (props?.navigation?.push && props.route?.name) onTop = props.navigation;
        waiting.push(...[fiber.sibling, fiber.child].filter(Boolean));
      }
      onTop.navigate(target.route, target.params);
    },
    { route, params },
  );
