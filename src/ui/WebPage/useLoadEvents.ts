import { useRef } from 'react';
import type { WebViewProps } from 'react-native-webview';
import { isIos } from '@/services/device/platform';
import type { WebPageProps } from './types';

type Told = Pick<WebPageProps, 'onLoadStart' | 'onHalfLoaded'> & { onLoadEnd: (address: string) => void };
type Heard = Required<Pick<WebViewProps, 'onLoadStart' | 'onLoadProgress' | 'onLoadEnd'>>;

const ignore = () => {};

/** Android's progress stands at 0.1 until the server has answered. */
const ANSWERED = 0.2;

/**
 * Android tells of a start only when the answer is there, and of an end before each error.
 * Its progress is in time, and falls back when another page begins.
 */
const useAndroidsEvents = ({ onLoadStart, onHalfLoaded, onLoadEnd }: Told): Heard => {
  const loaded = useRef(1);
  return {
    onLoadStart: ignore,
    onLoadProgress: ({ nativeEvent: { progress, url } }) => {
      if (progress < loaded.current) onLoadStart?.();
      else if (progress === 1) onLoadEnd(url);
      else if (progress >= ANSWERED) onHalfLoaded?.();
      loaded.current = progress;
    },
    onLoadEnd: ignore,
  };
};

/** An iPhone also tells of the start of a step within the page, such as a press on `<a href="#">`, but of no end. */
const useIphonesEvents = ({ onLoadStart, onLoadEnd }: Told): Heard => {
  const shown = useRef('');
  return {
    onLoadStart: ({ nativeEvent: { url, navigationType } }) => {
      const isSamePage = url.startsWith(`${shown.current.split('#')[0]}#`);
      // A form is sent, whatever its address.
      if (!isSamePage || !/click|other/.test(navigationType)) onLoadStart?.();
    },
    onLoadProgress: ignore,
    onLoadEnd: ({ nativeEvent: { url } }) => {
      shown.current = url;
      onLoadEnd(url);
    },
  };
};

/** Turns what each phone tells of a load into "begins", "half there" and "ended". */
export const useLoadEvents = isIos ? useIphonesEvents : useAndroidsEvents;
