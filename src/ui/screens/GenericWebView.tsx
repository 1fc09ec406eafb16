import type { RouteProp } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackEvent } from '@/services/analytics';
import { COLOR_WHITE } from '@/theme/colors';
import type { Navigation } from '../headers/headerActions';
import { Header } from '../headers/PlainHeader';
import { WebPage } from '../WebPage';

type Params = { Page: { webviewUrl?: string } | undefined };
type Props = { navigation: Navigation; route: RouteProp<Params> };

export function GenericWebView({ navigation, route }: Props) {
  const url = route.params?.webviewUrl ?? '';
  const [isLoading, setIsLoading] = useState(true);
  useEffect(() => {
    trackEvent('webview opened', { url });
  }, [url]);

  return (
    <View style={styles.page}>
      <Header navigation={navigation} showLoader={isLoading} />
      <WebPage url={url} isPrivate onLoadEnd={() => setIsLoading(false)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: COLOR_WHITE } });
