/**
 * The few style rules that the map needs, added to the page with the first map. The library's own
 * style sheet would load at the start and contains much that isn't used.
 */
const rules = `
.leaflet-container { overflow: hidden; touch-action: none; -webkit-tap-highlight-color: transparent; }
.leaflet-pane, .leaflet-tile, .leaflet-tile-container, .leaflet-layer, .leaflet-marker-icon {
  position: absolute; left: 0; top: 0;
}
.leaflet-tile-pane { z-index: 1; }
.leaflet-marker-pane { z-index: 2; will-change: transform; }
.leaflet-tile, .leaflet-marker-icon { user-select: none; -webkit-user-drag: none; }
.leaflet-tile { visibility: hidden; pointer-events: none; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1); }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none; }
.leaflet-marker-icon { display: flex; align-items: center; justify-content: center; pointer-events: none; }
.leaflet-marker-icon.leaflet-interactive { pointer-events: auto; cursor: pointer; }
.leaflet-marker-icon.leaflet-interactive:active { opacity: 0.55 !important; }
`;

export function writeStyle(): void {
  const style = document.createElement('style');
  style.textContent = rules;
  document.head.append(style);
}
