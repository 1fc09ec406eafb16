import { createElement } from 'react';
import type { WebPageComponent } from './types';

export const WebPage: WebPageComponent = ({ url, isPrivate = false }) =>
  createElement('iframe', {
    src: url || undefined,
    title: url,
    // Browsers that know this attribute give the page a storage of its own that goes with it.
    credentialless: isPrivate ? '' : undefined,
    style: { flex: 1, width: '100%', border: 0 },
  });
