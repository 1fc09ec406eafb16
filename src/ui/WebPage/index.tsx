import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebPageComponent } from './types';

/** A page of the web inside the app. */
export const WebPage: WebPageComponent = ({ url, isPrivate = false }) => (
  <WebView source={{ uri: url }} incognito={isPrivate} style={styles.page} />
);

const styles = StyleSheet.create({ page: { flex: 1 } });
