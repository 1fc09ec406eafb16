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

type Holder = { id: string; phase: 'coming' | 'there' | 'going' };

/** Milliseconds after which a window has come or gone, even if the phone never says so. */
const AT_THE_LATEST = 600;

const rank = ({ kind }: DialogWish) => KINDS.indexOf(kind);

/**
 * An iPhone presents one window at a time, and never retries one that it refused. So there is one: a dialog holds
 * it, the next gets it when it has gone, and what must be seen meanwhile is drawn inside it.
 */
export function createGate() {
  /** In the order in which they were made. */
  const wishes = new Map<string, DialogWish>();
  const listeners = new Set<() => void>();
  let holder: Holder | undefined;
  let layers: DialogWish[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const hold = (next?: Holder) => {
    holder = next;
    clearTimeout(timer);
    if (next && next.phase !== 'there') timer = setTimeout(() => reached(next.id, next.phase), AT_THE_LATEST);
  };

  const settle = () => {
    const all = [...wishes.values()];
    const [cover] = all.filter(rank).sort((a, b) => rank(b) - rank(a));
    const next = cover ?? all.find(wish => !wish.isInner);
    if (!holder && next) hold({ id: next.id, phase: 'coming' });
    if (holder?.phase === 'there' && !wishes.has(holder.id)) hold({ ...holder, phase: 'going' });

    const held = holder && holder.phase !== 'going' ? wishes.get(holder.id) : undefined;
    const isCovered = held && cover && rank(cover) > rank(held);
    layers = held ? [...all.filter(wish => wish.isInner && !rank(wish)), ...(isCovered ? [cover] : [])] : [];
    listeners.forEach(listener => listener());
  };

  /** The window has ended its coming or its going. */
  const reached = (id: string, phase: Holder['phase']) => {
    if (holder?.id !== id || holder.phase !== phase) return;
    hold(phase === 'going' ? undefined : { id, phase: 'there' });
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
    phaseOf: (id: string) => (holder?.id === id ? holder.phase : undefined),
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
