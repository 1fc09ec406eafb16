import type { ComponentType } from 'react';

export type WebPageProps = {
  url: string;
  /** Nothing that the page stores outlives the view. */
  isPrivate?: boolean;
};

export type WebPageComponent = ComponentType<WebPageProps>;
