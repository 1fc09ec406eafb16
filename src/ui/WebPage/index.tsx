import { Fragment, useRef, useState } from 'react';
import { Linking, StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { isIos } from '@/services/device/platform';
import { AboveKeyboard } from '../AboveKeyboard';
import { isOfTheWeb, readAppLink } from './appLinks';
import type { WebPageComponent } from './types';
import { useAddressTest } from './useAddressTest';
import { useLoadEvents } from './useLoadEvents';

/** Where this is false, a screen needs a way out of a page that has failed. */
export const tellsOfErrors: boolean = true;

// On Android the keyboard would lie over the fields of a bank's page. An iPhone's web view makes room by itself.
const Frame = isIos ? Fragment : AboveKeyboard;

/** How often one page is drawn. A page that is too big for the phone would be ended again and again. */
const MOST_RUNS = 4;

/** A page of the web inside the app. */
export const WebPage: WebPageComponent = ({ url = '', html, isPrivate, isEmbedded, shouldLoad, ...on }) => {
  const view = useRef<WebView<object>>(null);
  const [run, setRun] = useState(1);
  const { passes, wasRefused } = useAddressTest(shouldLoad);
  const loadEvents = useLoadEvents({
    ...on,
    onLoadEnd: address => on.onLoadEnd?.(wasRefused(address) ? undefined : address),
  });

  const openApp = (address: string) => {
    const { app, instead } = readAppLink(address);
    const goOn = () =>
      instead &&
      view.current?.injectJavaScript(`location.href = decodeURIComponent(${JSON.stringify(instead)})`);
    // The view is answered first: Android waits 250 ms for that, and to open an app can take as long.
    Promise.resolve()
      .then(() => Linking.openURL(app))
      .then(on.onAppOpened, goOn);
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
        // For an address outside this list the kit itself would look for an app, and phones tell of few.
        originWhitelist={['*']}
        // Once the app may know where an Android phone is, every page could learn it without a question.
        geolocationEnabled={false}
        onContentProcessDidTerminate={recover}
        onRenderProcessGone={recover}
        // Frames may open apps, too: a bank's page stands in one.
        onShouldStartLoadWithRequest={request => {
          if (!passes(request.url)) return false;
          if (isOfTheWeb(request.url)) return true;
          openApp(request.url);
          return false;
        }}
        {...loadEvents}
        // Android goes ahead when the answer above takes over 250 ms: the address then starts to load, or fails.
        onLoadStart={event => {
          if (passes(event.nativeEvent.url)) loadEvents.onLoadStart(event);
          else view.current?.stopLoading();
        }}
        onError={event => {
          const { url: address, code, description } = event.nativeEvent;
          if (!passes(address)) return event.preventDefault();
          // The link to another app was answered too late, and that app opens all the same.
          if (address && !isOfTheWeb(address)) on.onAppOpened?.();
          on.onError?.({ url: address, code, description });
        }}
        onHttpError={({ nativeEvent }) => on.onHttpError?.(nativeEvent)}
        style={[styles.page, isEmbedded && styles.embedded]}
      />
    </Frame>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, embedded: { backgroundColor: 'transparent' } });
