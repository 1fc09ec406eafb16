/**
 * As much of Leaflet's style sheet as this map uses, and its own looks. The bundler would put an imported
 * sheet into the first page, where every start pays for it.
 */
export const leafletStyles = `
.map { position: absolute; inset: 0; z-index: 0; overflow: hidden; direction: ltr; outline-offset: -2px;
  -webkit-tap-highlight-color: transparent; -webkit-user-select: none; user-select: none; }
.leaflet-grab { cursor: grab; touch-action: none; }
.leaflet-dragging .leaflet-grab { cursor: grabbing; }
.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, .leaflet-marker-icon, .leaflet-pane > svg {
  position: absolute; left: 0; top: 0; pointer-events: none; }
.leaflet-tile { visibility: hidden; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-tile-pane { z-index: 200; }
.leaflet-overlay-pane { z-index: 400; }
.leaflet-marker-pane { z-index: 600; }
.leaflet-map-pane { z-index: 0; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform .25s cubic-bezier(0, 0, .25, 1); }
.map-credit { position: absolute; right: 0; bottom: 0; padding: 1px 5px; font: 10px sans-serif; color: #444;
  background: rgba(255, 255, 255, .75); }
`;
