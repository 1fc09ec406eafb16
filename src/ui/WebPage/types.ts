import type { ComponentType } from 'react';

export type WebPageProps = {
  url: string;
  /** Nothing that the page stores outlives the view. */
  isPrivate?: boolean;
  /** Neither bounces nor has a background of its own, like a part of the app. */
  isEmbedded?: boolean;
  onLoadStart?: () => void;
  /** Gets the address of every page that has loaded. A browser tells only those of the app's own site. */
  onLoadEnd?: (address?: string) => void;
  onError?: () => void;
};

export type WebPageComponent = ComponentType<WebPageProps>;
