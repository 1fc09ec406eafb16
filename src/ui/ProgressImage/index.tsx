import { useState } from 'react';
import {
  ActivityIndicator,
  Image,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useLoadableSource } from './useLoadableSource';

type Props = {
  /** A picture of the app, or `{ uri, headers }`. */
  source: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
};

/** A picture from the network with a small spinner until it has arrived. */
export function ProgressImage({ source, style, imageStyle, resizeMode }: Props) {
  const loadable = useLoadableSource(source);
  const [isLoading, setIsLoading] = useState(typeof source !== 'number');
  return (
    <View style={style}>
      {loadable && (
        <Image
          source={loadable}
          style={[styles.picture, imageStyle]}
          resizeMode={resizeMode}
          onLoadEnd={() => setIsLoading(false)}
        />
      )}
      {isLoading && <ActivityIndicator size="small" aria-hidden style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
