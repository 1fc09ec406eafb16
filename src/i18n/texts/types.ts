import type { analyticsNames } from './analyticsNames';
import type { en } from './en';

/** Every language has a text for every key of the English table. */
export type Texts = Record<keyof typeof en, string>;

/** The game banner has a third line in Kurdish only. */
export type KurdishTexts = Texts & { gamification_adv_text3: string };

export type TextKey = keyof KurdishTexts | keyof typeof analyticsNames;
