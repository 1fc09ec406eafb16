import { Fragment, useRef, useState } from 'react';
import { Linking, StyleSheet } from 'react-native';
import { WebView, type WebViewNavigation } from 'react-native-webview';
import { isIos } from '@/services/device/platform';
import { AboveKeyboard } from '../AboveKeyboard';
import { isOfTheWeb, readAppLink } from './appLinks';
import type { WebPageComponent } from './types';
import { useAddressTest } from './useAddressTest';

/** Where this is false, a screen needs a way out of a page that has failed. */
export const tellsOfErrors: boolean = true;

// On Android the keyboard would lie over the fields of a bank's page. An iPhone's web view makes room by itself.
const Frame = isIos ? Fragment : AboveKeyboard;

/** How often one page is drawn. A page that is too big for the phone would be ended again and again. */
const MOST_RUNS = 4;

/** Android's progress stands at 0.1 until the server has answered. */
const ANSWERED = 0.2;

/** A page of the web inside the app. */
export const WebPage: WebPageComponent = ({ url = '', html, isPrivate, isEmbedded, shouldLoad, ...on }) => {
  const view = useRef<WebView<object>>(null);
  const loaded = useRef(1);
  const shown = useRef('');
  const [run, setRun] = useState(1);
  const { passes, wasRefused } = useAddressTest(shouldLoad);

  const end = (address: string) => on.onLoadEnd?.(wasRefused(address) ? undefined : address);

  // A press on `<a href="#">`, say. An iPhone tells of its start, but of no end. A form is always sent.
  const isStep = ({ url: address, navigationType }: WebViewNavigation) =>
    /click|other/.test(navigationType) && address.startsWith(`${shown.current.split('#')[0]}#`);

  const openApp = (address: string) => {
    const { app, instead } = readAppLink(address);
    const goOn = () =>
      instead &&
      view.current?.injectJavaScript(`location.href = decodeURIComponent(${JSON.stringify(instead)})`);
    Linking.openURL(app).then(on.onAppOpened, goOn);
  };

  // A phone that is short of memory ends a page, mostly while another app is in front, and leaves it white.
  const recover = () => {
    if (!on.onError) return setRun(Math.min(run + 1, MOST_RUNS));
    // As if it had begun anew and failed: it may have been waiting for an answer.
    on.onLoadStart?.();
    on.onError({ url, code: 0, description: 'The phone has ended the page' });
  };

  return (
    <Frame>
      <WebView<object>
        key={run}
        ref={view}
        source={html === undefined ? { uri: url } : { html }}
        incognito={isPrivate}
        {...(isEmbedded && { bounces: false, overScrollMode: 'never' })}
        // For any other address the kit asks the phone whether it has the app, and the phone tells of few.
        originWhitelist={['*']}
        onContentProcessDidTerminate={recover}
        onRenderProcessGone={recover}
        // Frames may open apps, too: a bank's page stands in one.
        onShouldStartLoadWithRequest={request => {
          if (!passes(request.url)) return false;
          if (isOfTheWeb(request.url)) return true;
          openApp(request.url);
          return false;
        }}
        // Android goes ahead when the answer above takes over 250 ms: the address then starts to load, or fails.
        onLoadStart={({ nativeEvent }) => {
          if (!passes(nativeEvent.url)) view.current?.stopLoading();
          else if (isIos && !isStep(nativeEvent)) on.onLoadStart?.();
        }}
        // Android tells of a start only when the answer is there, and of an end before each error.
        // Its progress is in time, and falls back when another page begins.
        onLoadProgress={({ nativeEvent: { progress, url: address } }) => {
          if (isIos) return;
          if (progress < loaded.current) on.onLoadStart?.();
          else if (progress === 1) end(address);
          else if (progress >= ANSWERED) on.onHalfLoaded?.();
          loaded.current = progress;
        }}
        onError={event => {
          const { url: address, code, description } = event.nativeEvent;
          if (!passes(address)) return event.preventDefault();
          // The link to another app was answered too late, and that app opens all the same.
          if (address && !isOfTheWeb(address)) on.onAppOpened?.();
          on.onError?.({ url: address, code, description });
        }}
        onHttpError={({ nativeEvent }) => on.onHttpError?.(nativeEvent)}
        onLoadEnd={({ nativeEvent }) => {
          if (!isIos) return;
          shown.current = nativeEvent.url;
          end(nativeEvent.url);
        }}
        style={[styles.page, isEmbedded && styles.embedded]}
      />
    </Frame>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, embedded: { backgroundColor: 'transparent' } });
