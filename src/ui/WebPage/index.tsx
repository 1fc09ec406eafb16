import { Fragment, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { isIos } from '@/services/device/platform';
import { AboveKeyboard } from '../AboveKeyboard';
import type { WebPageComponent } from './types';
import { useAddressTest } from './useAddressTest';

/** Where this is false, a screen needs a way out of a page that has failed. */
export const tellsOfErrors: boolean = true;

// On Android the keyboard would lie over the fields of a bank's page. An iPhone's web view makes room by itself.
const Frame = isIos ? Fragment : AboveKeyboard;

/** A page of the web inside the app. */
export const WebPage: WebPageComponent = ({ url = '', html, isPrivate, isEmbedded, shouldLoad, ...on }) => {
  const view = useRef<WebView<object>>(null);
  const { passes, wasRefused } = useAddressTest(shouldLoad);

  return (
    <Frame>
      <WebView<object>
        ref={view}
        source={html === undefined ? { uri: url } : { html }}
        incognito={isPrivate}
        {...(isEmbedded && { bounces: false, overScrollMode: 'never' })}
        // An address outside this list goes to other apps untested. That suits only a page that nobody watches.
        {...((shouldLoad || html !== undefined) && { originWhitelist: ['*'] })}
        onShouldStartLoadWithRequest={request => passes(request.url)}
        // Android goes ahead when the answer above takes over 250 ms: the address then starts to load, or fails.
        onLoadStart={({ nativeEvent }) => {
          if (!passes(nativeEvent.url)) view.current?.stopLoading();
          // Android tells of a step within the page, too, and no end would follow. An iPhone tells before it loads.
          else if (isIos || nativeEvent.loading) on.onLoadStart?.();
        }}
        onError={event => {
          const { url, code, description } = event.nativeEvent;
          if (passes(url)) on.onError?.({ url, code, description });
          else event.preventDefault();
        }}
        onHttpError={({ nativeEvent }) => on.onHttpError?.(nativeEvent)}
        onLoadEnd={({ nativeEvent }) =>
          on.onLoadEnd?.(wasRefused(nativeEvent.url) ? undefined : nativeEvent.url)
        }
        style={[styles.page, isEmbedded && styles.embedded]}
      />
    </Frame>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, embedded: { backgroundColor: 'transparent' } });
