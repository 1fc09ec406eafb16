import type { SaidAloudComponent } from './types';

/** A browser says an "alert" by itself. */
export const SaidAloud: SaidAloudComponent = () => null;
