import { isRunningInExpoGo } from 'expo';
import { StyleSheet, View } from 'react-native';
import { isIos } from '@/services/device/platform';
import { settings } from '@/services/settings';
import { GoogleMap } from './GoogleMap';
import LeafletPage from './LeafletPage';
import type { KitProps } from './types';
import { useLeafletProps } from './useLeafletProps';

/** The key goes into the native project, so Expo Go never has it. */
const hasKey = () => !!settings.maps.phoneKeys[isIos ? 'ios' : 'android'] && !isRunningInExpoGo();

const InWebView = (props: KitProps) => (
  <LeafletPage
    {...useLeafletProps(props)}
    dom={{ scrollEnabled: false, bounces: false, nestedScrollEnabled: true, style: styles.page }}
  />
);

export const Kit = (props: KitProps) => (
  <View style={[StyleSheet.absoluteFill, props.isStill && styles.still]}>
    {hasKey() ? <GoogleMap {...props} /> : <InWebView {...props} />}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 }, still: { pointerEvents: 'none' } });
