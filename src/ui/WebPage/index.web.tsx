import { createElement, type SyntheticEvent } from 'react';
import type { WebPageComponent } from './types';

/** Pages of other sites keep their address to themselves. */
const readAddress = (frame: HTMLIFrameElement) => {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
};

export const WebPage: WebPageComponent = ({ url, isPrivate, onLoadEnd }) =>
  createElement('iframe', {
    src: url || undefined,
    title: url,
    // Browsers that know this attribute give the page a storage of its own that goes with it.
    credentialless: isPrivate ? '' : undefined,
    onLoad: ({ currentTarget }: SyntheticEvent<HTMLIFrameElement>) => onLoadEnd?.(readAddress(currentTarget)),
    style: { flex: 1, width: '100%', border: 0 },
  });
