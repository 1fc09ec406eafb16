import type * as names from './screenNames';

export * from './screenNames';
export * as screenNames from './screenNames';

/** The card bank's confirmation page: the one route whose name is not that of its constant. */
export const CUSTOM_WEBVIEW = 'CustomWebview' as const;

export type RouteName = keyof typeof names | typeof CUSTOM_WEBVIEW;
