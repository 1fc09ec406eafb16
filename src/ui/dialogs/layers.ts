import type { ReactNode } from 'react';
import type { ColorValue } from 'react-native';
import { observable } from '@/services/state/observable';

/** From bottom to top. All but the first are covers: they lie over any dialog, and one of them is enough. */
const KINDS = ['dialog', 'loader', 'trouble', 'offline'] as const;
export type DialogKind = (typeof KINDS)[number];

type Layer = {
  id: string;
  kind: DialogKind;
  /** Stands inside another dialog, and lies over it. The others wait for one another. */
  isInner: boolean;
  /** Plays its way out. Until that has ended it keeps its place, and all touches from what lies under it. */
  isLeaving: boolean;
  /** The colours behind the time and the battery, and behind Android's three buttons, where it hides those of the screen. */
  ground?: ColorValue;
  foot?: ColorValue;
  name?: string;
  testID?: string;
  node: ReactNode;
  onBack?: () => void;
};

const rank = ({ kind }: Layer) => KINDS.indexOf(kind);

/** In the order in which they were asked for. */
const wanted = new Map<string, Layer>();

/** What lies over the screens, from bottom to top. */
export const layers = observable<Layer[]>([]);

const settle = () => {
  const all = [...wanted.values()];
  const dialogs = all.filter(layer => !rank(layer));
  const covers = all.filter(rank).sort((a, b) => rank(b) - rank(a));
  const first = dialogs.find(({ isInner }) => !isInner);
  layers.set([...dialogs.filter(layer => layer.isInner || layer === first), ...covers.slice(0, 1)]);
};

/** Lays a dialog over the screens when its turn has come, or draws it anew where it lies. */
export const lay = (layer: Layer) => {
  wanted.set(layer.id, layer);
  settle();
};

export const takeAway = (id: string) => {
  if (wanted.delete(id)) settle();
};
