import type { KeepPageTitle } from './types';

/** Only a browser's page has a title. */
export const keepPageTitle: KeepPageTitle = () => undefined;
