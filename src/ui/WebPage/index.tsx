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
  const loaded = useRef(1);
  const { passes, wasRefused } = useAddressTest(shouldLoad);

  const end = (address: string) => on.onLoadEnd?.(wasRefused(address) ? undefined : address);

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
          else if (isIos) on.onLoadStart?.();
        }}
        // Android tells of a start only when the answer is there, and of an end before each error.
        // Its progress is in time, and falls back when another page begins.
        onLoadProgress={({ nativeEvent: { progress, url: address } }) => {
          if (isIos) return;
          if (progress < loaded.current) on.onLoadStart?.();
          else if (progress === 1) end(address);
          loaded.current = progress;
        }}
        onError={event => {
          const { url: address, code, description } = event.nativeEvent;
          if (passes(address)) on.onError?.({ url: address, code, description });
          else event.preventDefault();
        }}
        onHttpError={({ nativeEvent }) => on.onHttpError?.(nativeEvent)}
        onLoadEnd={({ nativeEvent }) => isIos && end(nativeEvent.url)}
        style={[styles.page, isEmbedded && styles.embedded]}
      />
    </Frame>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, embedded: { backgroundColor: 'transparent' } });
