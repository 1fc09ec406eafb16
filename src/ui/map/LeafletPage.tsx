'use dom';

import { LeafletMap } from './LeafletMap';
import { markerPictures } from './markerPictures';
import type { LeafletProps } from './types';

/** The page of a phone's web view. Expo takes `dom` as the props of that view. */
export default function LeafletPage(props: LeafletProps & { dom?: object }) {
  return <LeafletMap {...props} pictures={markerPictures} />;
}
