import { createElement, useEffect, useEffectEvent, useRef } from 'react';
import { strings } from '@/i18n/locale';
import type { WebPageComponent } from './types';
import { useAddressTest } from './useAddressTest';

export const tellsOfErrors: boolean = false;

/** All that banks, wallets, shops and games need, and nothing with which to lead the app's own window away. */
const ALLOWED = 'allow-scripts allow-forms allow-same-origin allow-popups allow-popups-to-escape-sandbox';

/** As `srcdoc` the document would have the app's origin, and with it the app's storage. */
const ofNoOrigin = (html: string) => `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;

/** A frame of another origin tells nothing of where it goes, so its last page posts `{ address }`. */
export const WebPage: WebPageComponent = ({ url, html, isPrivate, shouldLoad, onLoadStart, onLoadEnd }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const { passes } = useAddressTest(shouldLoad);
  const src = html === undefined ? url || undefined : ofNoOrigin(html);

  const hear = useEffectEvent(({ source: sender, data }: MessageEvent) => {
    if (!sender || sender !== frame.current?.contentWindow || typeof data?.address !== 'string') return;
    const isAllowed = passes(data.address);
    onLoadEnd?.(isAllowed ? data.address : undefined);
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  // Its pages have left entries in the browser's history, which the back button must not meet.
  useEffect(() => () => void window.dispatchEvent(new Event('frameclosed')), []);

  const start = useEffectEvent(() => onLoadStart?.());
  useEffect(() => {
    if (src) start();
  }, [src]);

  return createElement('iframe', {
    ref: frame,
    src,
    sandbox: ALLOWED,
    title: strings('web_page'),
    // Browsers that know this attribute give the page a storage of its own that goes with it.
    credentialless: isPrivate ? '' : undefined,
    onLoad: () => onLoadEnd?.(),
    style: { flex: 1, width: '100%', border: 0 },
  });
};
