import { setTimeout as wait } from 'node:timers/promises';
import { format } from 'node:util';
import type { ComponentType } from 'react';
import { nodeFetch, type Backend } from './backend';

/** What the test renderer has drawn. */
type Node = {
  type: unknown;
  props: any;
  children: (Node | string)[];
  findAll: (fits: (node: Node) => unknown) => Node[];
};

const PATIENCE = 20_000;
const layout = { x: 0, y: 0, width: 375, height: 600 };

/** Gives the function that ends the app's timers: they outlive its screens. */
const watchTimers = () => {
  const spies = [jest.spyOn(globalThis, 'setTimeout'), jest.spyOn(globalThis, 'setInterval')];
  return () => {
    for (const spy of spies) {
      for (const { value } of spy.mock.results) clearTimeout(value);
      spy.mockRestore();
    }
  };
};

/** Strings whose nearest native view is no text: a phone throws at them. */
const strayTexts = (node: Node | string, parent = ''): string[] => {
  if (typeof node === 'string') return node && !/Text|TSpan/.test(parent) ? [node] : [];
  return node.children.flatMap(child =>
    strayTexts(child, typeof node.type === 'string' ? node.type : parent),
  );
};

const growsWithSystem = ({ type, props }: Node) =>
  (type === 'Text' || type === 'TextInput') && props.allowFontScaling !== false;

/** Loads the app anew through its entry, on a phone that never had it. */
export const startApp = (backend: Backend) => {
  jest.resetModules();
  process.env.EXPO_PUBLIC_LOCAL_BACKEND_PORT = backend.port;
  Object.assign(globalThis, { fetch: nodeFetch, IS_REACT_ACT_ENVIRONMENT: false });
  const endTimers = watchTimers();
  const troubles = new Set<string>();
  let place = 'the start';
  const complain = (trouble: string) => void troubles.add(`${place}: ${trouble.slice(0, 900)}`);
  jest.spyOn(console, 'error').mockImplementation((...told) => complain(format(...told)));
  for (const chatter of ['log', 'info', 'warn'] as const) jest.spyOn(console, chatter).mockImplementation();

  const register = jest.spyOn(require('react-native').AppRegistry, 'registerComponent');
  require('../../../index');
  const Root = (register.mock.lastCall![1] as () => ComponentType)();
  const drawn = require('react-test-renderer').create(require('react').createElement(Root), {
    unstable_isConcurrent: true,
  });
  const views = (fits: (props: any) => unknown): Node[] =>
    drawn.toJSON()
      ? drawn.root.findAll((node: Node) => typeof node.type === 'string' && fits(node.props))
      : [];

  const measured = new WeakSet<Node>();
  const measure = () => {
    const waiting = views(({ onLayout }) => onLayout).filter(view => !measured.has(view));
    for (const view of waiting) {
      measured.add(view);
      view.props.onLayout({ nativeEvent: { layout }, persist() {} });
    }
    return waiting.length;
  };

  const until = async (isTrue: () => unknown) => {
    for (const end = Date.now() + PATIENCE; !(await isTrue()); await wait(50)) {
      measure();
      if (Date.now() > end)
        throw new Error([`${place}: waited in vain until ${isTrue}`, ...troubles].join('\n'));
    }
  };

  let checkedCalls = 0;
  /** Waits until the app has stopped calling and measuring, and looks at what it did. */
  const settle = async () => {
    for (let calm = 0, turns = 0; calm < 3 && turns < 100; turns += 1) {
      await wait(30);
      const calls = (await backend.received()).slice(checkedCalls);
      checkedCalls += calls.length;
      calm = calls.length || measure() ? 0 : calm + 1;
    }
    if (!drawn.toJSON()) return;
    for (const text of strayTexts(drawn.root)) complain(`"${text}" stands outside a Text`);
    for (const { props } of drawn.root.findAll(growsWithSystem))
      complain(`"${props.testID ?? props.children}" grows with the system's letters`);
  };

  const control = async (testId: string, handler: string) => {
    const find = (): Node | undefined =>
      drawn.toJSON() &&
      drawn.root.findAll(({ props }: Node) => props.testID === testId && props[handler]).at(-1);
    await until(find);
    return find()!.props[handler];
  };

  return {
    until,
    settle,
    /** Names the place in the troubles that follow. */
    isAt: (name: string) => void (place = name),
    press: async (testId: string) => (await control(testId, 'onPress'))(),
    type: async (testId: string, text: string) => {
      (await control(testId, 'onChangeText'))(text);
      await settle();
      const [field] = views(props => props.testID === testId);
      field.props.onBlur?.({ nativeEvent: { text } });
      await settle();
    },
    /** Ends the app, and gives all that went wrong. */
    close: async () => {
      const refused = (await backend.received()).filter(({ refusal }) => refusal);
      const all = [
        ...troubles,
        ...refused.map(({ method, path, refusal }) => `refused ${method} ${path}: ${refusal}`),
      ];
      drawn.unmount();
      await settle();
      endTimers();
      return [...new Set(all)];
    },
  };
};

export type App = ReturnType<typeof startApp>;
