// Browsers fetch this file when a map first shows. It imports nothing that screens import too, not even its
// pictures: the bundler would load what they share at the start.
import * as L from 'leaflet';
import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { Point, Region } from '@/services/maps/points';
import { leafletStyles } from './leafletStyles';
import type { markerPictures } from './markerPictures';
import type { LeafletProps, MapMarker } from './types';

type Pictures = { pictures: typeof markerPictures };

const place = ({ latitude, longitude }: Point) => L.latLng(latitude, longitude);

/** Leaflet places its centre on whole pixels, and a pixel can be many metres. */
const PIXELS_OFF = 2;
/** A move that is cut short by the next one ends too, but that is no rest. */
const REST_AFTER = 60;
const OWN_BLUE = '#1A73E8';

const zoomFor = ({ latitude, latitudeDelta, longitudeDelta }: Region, box: HTMLElement) => {
  const width = box.clientWidth || window.innerWidth;
  const height = (box.clientHeight || window.innerHeight) * Math.cos((latitude * Math.PI) / 180);
  return Math.round(Math.log2((Math.min(width / longitudeDelta, height / latitudeDelta) * 360) / 256));
};

const createMap = (box: HTMLElement, { initialRegion, isStill }: LeafletProps) => {
  // A zoom leaves the centre where it is.
  const zoom = !isStill && 'center';
  return L.map(box, {
    center: place(initialRegion),
    zoom: zoomFor(initialRegion, box),
    minZoom: 5,
    maxZoom: 19,
    worldCopyJump: true,
    dragging: !isStill,
    keyboard: !isStill,
    keyboardPanDelta: 30,
    touchZoom: zoom,
    scrollWheelZoom: zoom,
    doubleClickZoom: zoom,
    boxZoom: false,
    zoomControl: false,
    attributionControl: false,
    trackResize: false,
  });
};

/** Makes the map once, reports its rests and follows its glides. */
const useMap = (props: LeafletProps) => {
  const box = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<L.Map>();
  const latest = useRef(props);
  latest.current = props;
  const { latitude, longitude } = props.initialRegion;
  const centre = useRef<Point>({ latitude, longitude });

  useEffect(() => {
    const element = box.current!;
    const made = createMap(element, latest.current);
    let timer: ReturnType<typeof setTimeout>;
    let lastZoom = made.getZoom();
    const rest = () => {
      const [zoom, shown, kept] = [made.getZoom(), made.getCenter(), place(centre.current)];
      const coarser = Math.min(zoom, lastZoom);
      const hasZoomedIn = zoom > lastZoom;
      lastZoom = zoom;
      if (made.project(shown, coarser).distanceTo(made.project(kept, coarser)) > PIXELS_OFF) {
        centre.current = { latitude: shown.lat, longitude: shown.wrap().lng };
      } else if (hasZoomedIn) {
        // The rounding has grown with the map: put it right, which ends in a rest of its own.
        return void made.panTo(kept, { animate: false });
      }
      latest.current.onRest(centre.current);
    };
    made.on('movestart moveend', ({ type }) => {
      clearTimeout(timer);
      if (type === 'moveend') timer = setTimeout(rest, REST_AFTER);
    });
    // A screen that lies beneath another has no size.
    const sizes = new ResizeObserver(() => element.clientWidth && made.invalidateSize());
    sizes.observe(element);

    setMap(made);
    latest.current.onReady();
    return () => {
      sizes.disconnect();
      made.remove();
      clearTimeout(timer);
    };
  }, []);

  const turn = props.glide?.turn;
  useEffect(() => {
    const to = latest.current.glide?.to;
    if (!map || !to) return;
    centre.current = to;
    map.panTo(place(to), { duration: 0.5 });
  }, [map, turn]);

  return { box, map };
};

const show = (map: L.Map, layer: L.Layer) => {
  layer.addTo(map);
  return () => void layer.remove();
};

const Tiles = ({ map, address }: { map: L.Map; address: string }) => {
  useEffect(() => {
    const tiles = L.tileLayer(address, { maxZoom: 19, updateWhenIdle: false });
    const redraw = () => tiles.redraw();
    const hide = show(map, tiles);
    window.addEventListener('online', redraw);
    return () => {
      window.removeEventListener('online', redraw);
      hide();
    };
  }, [map, address]);
  return null;
};

const Line = ({ map, points, color }: { map: L.Map; points: Point[]; color: string }) => {
  const [line] = useState(() => L.polyline([], { weight: 5, interactive: false, className: 'map-line' }));
  useEffect(() => show(map, line), [map, line]);
  useEffect(() => void line.setLatLngs(points.map(place)).setStyle({ color }), [line, points, color]);
  return null;
};

const OwnPosition = ({ map, latitude, longitude }: Point & { map: L.Map }) => {
  useEffect(() => {
    const dot = (look: L.CircleMarkerOptions) =>
      L.circleMarker([latitude, longitude], { fillColor: OWN_BLUE, interactive: false, ...look });
    const halo = dot({ radius: 18, stroke: false, fillOpacity: 0.15 });
    const core = dot({
      radius: 7,
      color: 'white',
      weight: 2.5,
      fillOpacity: 1,
      className: 'map-own-position',
    });
    return show(map, L.layerGroup([halo, core]));
  }, [map, latitude, longitude]);
  return null;
};

const Marker = ({ map, pictures, picture, point, name }: MapMarker & Pictures & { map: L.Map }) => {
  const { Picture, size, tip } = pictures[picture];
  const [html] = useState(() => document.createElement('div'));
  const [marker] = useState(() => {
    const icon = L.divIcon({
      html,
      className: '',
      iconSize: [size, size],
      iconAnchor: [size / 2, size * tip],
    });
    return L.marker(place(point), { icon, interactive: false, keyboard: false });
  });
  useEffect(() => show(map, marker), [map, marker]);
  useEffect(() => void marker.setLatLng(place(point)), [marker, point]);
  return createPortal(
    <div role="img" aria-label={name}>
      <Picture width={size} height={size} />
    </div>,
    html,
  );
};

export function LeafletMap(props: LeafletProps & Pictures) {
  const { name, isStill, tileAddress, credit, line, lineColor, ownPosition, markers } = props;
  const { box, map } = useMap(props);
  return (
    <div className="map">
      <style>{leafletStyles}</style>
      {/* As an application it gets the arrow keys from a screen reader. */}
      <div ref={box} className="map" role={isStill ? 'img' : 'application'} aria-label={name} />
      {map && (
        <>
          {!!tileAddress && <Tiles map={map} address={tileAddress} />}
          {line.length > 1 && <Line map={map} points={line} color={lineColor} />}
          {ownPosition && <OwnPosition map={map} {...ownPosition} />}
          {markers.map(marker => (
            <Marker key={marker.picture} map={map} pictures={props.pictures} {...marker} />
          ))}
        </>
      )}
      {!!credit && <div className="map-credit">{credit}</div>}
    </div>
  );
}
