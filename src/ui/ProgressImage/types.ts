import type { ImageSourcePropType } from 'react-native';

/** What the platform's image view can load: browsers send no request headers for a picture by themselves. */
export type UseLoadableSource = (source: ImageSourcePropType) => ImageSourcePropType | undefined;
