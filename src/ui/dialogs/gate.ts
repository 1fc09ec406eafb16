import type { ReactNode } from 'react';

/** From bottom to top. All but the first are covers: they wait for no other dialog, and lie over it. */
const KINDS = ['dialog', 'loader', 'trouble', 'offline'] as const;
export type DialogKind = (typeof KINDS)[number];

type DialogWish = {
  id: string;
  kind: DialogKind;
  /** Stands inside another dialog. */
  isInner: boolean;
  /** What is drawn where it lies in the window of another. */
  layer: ReactNode;
  onBack?: () => void;
};

type Turn = { number: number; id: string; phase: 'coming' | 'there' | 'going' };

/**
 * Half the milliseconds that a window has for coming or going. They are counted in two halves, so that an app that was
 * busy hears first what the phone has said meanwhile.
 */
const HALF_TIME = { coming: 600, going: 300 };

const rank = ({ kind }: DialogWish) => KINDS.indexOf(kind);

/**
 * An iPhone presents one window at a time. So there is one: a dialog holds it, the next gets it when it has gone, and
 * what must be seen meanwhile is drawn inside it. While the phone shows a window of its own, such as the contact
 * picker, it refuses ours for good. So each turn has a new window, and whoever was refused gets another turn.
 */
export function createGate() {
  /** In the order in which they were made. */
  const wishes = new Map<string, DialogWish>();
  const listeners = new Set<() => void>();
  /** Whose last turn was in vain. */
  const refused = new Set<string>();
  let holder: Turn | undefined;
  let turns = 0;
  let layers: DialogWish[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const hold = (turn?: Turn) => {
    holder = turn;
    clearTimeout(timer);
    if (!turn || turn.phase === 'there') return;
    const half = HALF_TIME[turn.phase];
    timer = setTimeout(() => (timer = setTimeout(endTurn, half)), half);
  };

  /** The phone has refused the window, or has not said that it is gone. */
  const endTurn = () => {
    if (holder?.phase === 'coming') refused.add(holder.id);
    hold();
    settle();
  };

  /** Whoever was refused waits until all others have tried. */
  const giveTurn = (inTurn: DialogWish[]) => {
    if (inTurn.every(({ id }) => refused.has(id))) refused.clear();
    const next = inTurn.find(({ id }) => !refused.has(id));
    if (next) hold({ number: (turns += 1), id: next.id, phase: 'coming' });
  };

  const settle = () => {
    const all = [...wishes.values()];
    // The uppermost kind first, and dialogs in their order.
    const inTurn = all.filter(wish => rank(wish) || !wish.isInner).sort((a, b) => rank(b) - rank(a));
    const [first] = inTurn;
    if (!holder) giveTurn(inTurn);
    if (holder?.phase === 'there' && !wishes.has(holder.id)) hold({ ...holder, phase: 'going' });

    const held = holder && holder.phase !== 'going' ? wishes.get(holder.id) : undefined;
    const isCovered = held && rank(first) > rank(held);
    layers = held ? [...all.filter(wish => wish.isInner && !rank(wish)), ...(isCovered ? [first] : [])] : [];
    listeners.forEach(listener => listener());
  };

  /** The window has ended its coming or its going. */
  const reached = (id: string, phase: Turn['phase']) => {
    if (holder?.id !== id || holder.phase !== phase) return;
    refused.delete(id);
    hold(phase === 'going' ? undefined : { ...holder, phase: 'there' });
    settle();
  };

  return {
    reached,
    /** Asks for a turn, or keeps it with a newer drawing. */
    ask: (wish: DialogWish) => {
      wishes.set(wish.id, wish);
      settle();
    },
    withdraw: (id: string) => {
      if (wishes.delete(id)) settle();
    },
    isHeld: () => !!holder,
    turnOf: (id: string) => (holder?.id === id ? holder : undefined),
    /** What lies over the holder, from bottom to top. */
    layers: () => layers,
    /** The back key reaches the uppermost dialog only. */
    goBack: () => (layers.at(-1) ?? (holder && wishes.get(holder.id)))?.onBack?.(),
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const gate = createGate();
