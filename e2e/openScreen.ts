import type { Phone } from './harness';

/** Opens a screen to which no screen leads yet: the one in front is asked for its navigator. */
export const openScreen = (phone: Phone, route: string, params: object = {}) =>
  phone.page.evaluate(
    ([name, given]) => {
      const root: any = document.getElementById('root');
      const key = Object.keys(root).find(property => property.startsWith('__reactContainer'));
      const waiting = [root[key!]];
      while (waiting.length) {
        const { memoizedProps, child, sibling } = waiting.pop();
        const navigation = memoizedProps?.navigation;
        if (navigation?.navigate && navigation.isFocused?.()) return navigation.navigate(name, given);
        waiting.push(...[sibling, child].filter(Boolean));
      }
      throw new Error('There is no screen.');
    },
    [route, params] as const,
  );
