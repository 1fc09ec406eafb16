import type { ComponentType } from 'react';

export type LoadError = { url: string; code: number; description: string };

export type WebPageProps = {
  url?: string;
  /** A whole document, shown in place of an address. */
  html?: string;
  /** Nothing that the page stores outlives the view. */
  isPrivate?: boolean;
  /** Neither bounces nor has a background of its own, like a part of the app. */
  isEmbedded?: boolean;
  /**
   * Asked about each address that the page goes to; in a browser, about each that it posts.
   * An address that it has refused is not put to it again, and is neither a load nor an error.
   */
  shouldLoad?: (address: string) => boolean;
  onLoadStart?: () => void;
  /** Only Android tells. Of a page that is opened from this one, it may tell no start until the answer is there. */
  onHalfLoaded?: () => void;
  /** Gets the address of every page that has loaded. A browser knows only those that were posted. */
  onLoadEnd?: (address?: string) => void;
  /** The page has led to another app, such as the bank's, and waits. A browser does not tell. */
  onAppOpened?: () => void;
  /** Also told when the phone has ended the page. A browser does not tell. */
  onError?: (error: LoadError) => void;
  /** The server answered with an error page, such as 404. A browser does not tell. */
  onHttpError?: (error: { url: string }) => void;
};

export type WebPageComponent = ComponentType<WebPageProps>;
