import type { Point, Region } from '@/services/maps/points';
import type { markerPictures } from './markerPictures';

export type MapMarker = {
  /** Also tells the markers of one map apart. */
  picture: keyof typeof markerPictures;
  point: Point;
  /** For screen readers. */
  name: string;
};

/** What every kit draws. It is plain data, since on phones it may have to cross into a web view. */
export type KitProps = {
  name: string;
  initialRegion: Region;
  /** The map glides there whenever the turn changes. */
  glide?: { to: Point; turn: number };
  isStill: boolean;
  markers: MapMarker[];
  line: Point[];
  lineColor: string;
  showsOwnPosition: boolean;
  onReady: () => void;
  onRest: (centre: Point) => void;
};

export type LeafletProps = Omit<KitProps, 'showsOwnPosition'> & {
  ownPosition?: Point;
  tileAddress: string;
  credit: string;
};
