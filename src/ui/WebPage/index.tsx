import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebPageComponent } from './types';

/** A page of the web inside the app. */
export const WebPage: WebPageComponent = ({ url, isPrivate, isEmbedded, onLoadEnd, ...rest }) => (
  <WebView
    {...rest}
    source={{ uri: url }}
    incognito={isPrivate}
    {...(isEmbedded && { bounces: false, overScrollMode: 'never' })}
    onLoadEnd={({ nativeEvent }) => onLoadEnd?.(nativeEvent.url)}
    style={[styles.page, isEmbedded && styles.embedded]}
  />
);

const styles = StyleSheet.create({ page: { flex: 1 }, embedded: { backgroundColor: 'transparent' } });
