import type { LaterScreens } from './types';

// A phone has all its scripts from the start.
export const fetchLaterScreens: LaterScreens['fetchLaterScreens'] = () => {};

export const useLaterScreens: LaterScreens['useLaterScreens'] = () => require('./all').screens;
