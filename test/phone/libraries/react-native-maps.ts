// Maps, as a plain ground with the app's markers.
import type { NativeLibrary, ViewManager } from '../library';
import { type NativeView, send } from '../react-native/views';
import { system } from '../settings';

type Point = { latitude: number; longitude: number };
type Region = Point & { latitudeDelta: number; longitudeDelta: number };
type Edges = { top: number; right: number; bottom: number; left: number };
/** The middle in Mercator's projection, where the world is 1 wide, and the world's width in points. */
type Camera = { x: number; y: number; scale: number };
type NativeMap = { camera?: Camera; isReady: boolean; frame?: number };
type Finger = { x: number; y: number };

/** At zoom level 21. */
const LARGEST_SCALE = 256 * 2 ** 21;
/** How far a finger moves before it drags. */
const SLOP = 8;
/** Milliseconds until a new map is ready: Google's first has to load its code. */
const STARTS_IN = system === 'android' ? 800 : 100;

const opened = new Map<NativeView, NativeMap>();

const project = ({ latitude, longitude }: Point) => ({
  x: longitude / 360 + 0.5,
  y: 0.5 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI),
});
const latitudeAt = (y: number) => (Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) * 180) / Math.PI;

const sizeOf = ({ frame }: NativeView) => ({
  width: frame?.width || 1,
  height: frame?.height || 1,
});

const noEdges = { top: 0, right: 0, bottom: 0, left: 0 };
function cameraFor(view: NativeView, corners: Point[], edges: Edges = noEdges): Camera {
  const places = corners.map(project);
  const [xs, ys] = [places.map(({ x }) => x), places.map(({ y }) => y)];
  const [west, east, north, south] = [
    ...[Math.min(...xs), Math.max(...xs)],
    ...[Math.min(...ys), Math.max(...ys)],
  ] as [number, number, number, number];
  const { width, height } = sizeOf(view);
  const { top, right, bottom, left } = edges;
  const scale = Math.min(
    (width - left - right) / (east - west),
    (height - top - bottom) / (south - north),
    LARGEST_SCALE,
  );
  return {
    x: (west + east) / 2 + (right - left) / 2 / scale,
    y: (north + south) / 2 + (bottom - top) / 2 / scale,
    scale,
  };
}
const cornersOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) =>
  [-0.5, 0.5].map((side) => ({
    latitude: latitude + side * latitudeDelta,
    longitude: longitude + side * longitudeDelta,
  }));

function regionOf(view: NativeView, { x, y, scale }: Camera): Region {
  const { width, height } = sizeOf(view);
  const [north, south] = [latitudeAt(y - height / 2 / scale), latitudeAt(y + height / 2 / scale)];
  const longitude = (x - 0.5) * 360;
  const span = (360 * width) / scale;
  return {
    latitude: (north + south) / 2,
    longitude,
    latitudeDelta: north - south,
    // Google's maps know only edges from -180 to 180 degrees (payLoadFor in OnRegionChangeEvent.java).
    longitudeDelta:
      system === 'android' && span < 360
        ? onGlobe(longitude + span / 2) - onGlobe(longitude - span / 2)
        : span,
  };
}
const onGlobe = (longitude: number) => longitude - 360 * Math.floor((longitude + 180) / 360);

/** The map has come to rest. */
function rest(view: NativeView): void {
  const camera = opened.get(view)?.camera;
  if (camera) send(view, 'topRegionChangeComplete', { region: regionOf(view, camera) });
}

/** Puts a marker at its place. */
function drawMarker(view: NativeView): void {
  const { element, props, frame, parent } = view;
  const camera = parent && opened.get(parent)?.camera;
  if (!camera || !frame) return;
  const { x, y } = project(props.coordinate as Point);
  const { width, height } = sizeOf(parent);
  // Apple's maps know no anchor, Google's no offset.
  const anchor = (system === 'android' && (props.anchor as Finger)) || { x: 0.5, y: 0.5 };
  const offset = (system === 'ios' && (props.centerOffset as Finger)) || { x: 0, y: 0 };
  const left = (x - camera.x) * camera.scale + width / 2 - anchor.x * frame.width + offset.x;
  const top = (y - camera.y) * camera.scale + height / 2 - anchor.y * frame.height + offset.y;
  element.style.translate = `${left}px ${top}px`;
}

function moveTo(view: NativeView, camera: Camera): void {
  const map = opened.get(view);
  if (!map) return;
  map.camera = { ...camera, scale: Math.min(camera.scale, LARGEST_SCALE) };
  for (const marker of view.children) drawMarker(marker);
  const { x, y, scale } = map.camera;
  view.element.style.backgroundPosition = `${-((x * scale) % 64)}px ${-((y * scale) % 64)}px`;
}

function animate(view: NativeView, to: Camera, duration: number): void {
  const map = opened.get(view);
  // Until it is ready, Google's map ignores commands (`animateToRegion` and `fitToCoordinates` in
  // MapView.java), and Apple's then returns to its first region (`beginLoading` in AIRMap.mm).
  if (!map?.camera || !map.isReady) return;
  const from = map.camera;
  const start = performance.now();
  if (map.frame) cancelAnimationFrame(map.frame);
  const step = () => {
    const part = duration > 0 ? Math.min((performance.now() - start) / duration, 1) : 1;
    const between = (one: number, other: number) => one + (other - one) * part;
    const scale = from.scale * (to.scale / from.scale) ** part;
    moveTo(view, { x: between(from.x, to.x), y: between(from.y, to.y), scale });
    map.frame = part < 1 ? requestAnimationFrame(step) : undefined;
    if (part === 1) rest(view);
  };
  step();
}

/** Moves what is at one point of the screen to another. */
function drag(view: NativeView, from: Finger, to: Finger, zoom = 1): void {
  const camera = opened.get(view)?.camera;
  if (!camera) return;
  const box = view.element.getBoundingClientRect();
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  const scale = camera.scale * zoom;
  moveTo(view, {
    x: camera.x + (from.x - x) / camera.scale - (to.x - x) / scale,
    y: camera.y + (from.y - y) / camera.scale - (to.y - y) / scale,
    scale,
  });
}

/** Lets fingers and wheels move the map, and press what is on it. */
function followFingers(view: NativeView): void {
  const { element } = view;
  const fingers = new Map<number, Finger>();
  let start: Finger | undefined;
  let isDragged = false;
  const grip = () => {
    const [one = { x: 0, y: 0 }, other = one] = [...fingers.values()];
    const spread = Math.hypot(one.x - other.x, one.y - other.y) || 1;
    return { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2, spread };
  };
  const follow = ({ pointerId, clientX: x, clientY: y }: PointerEvent) => {
    if (!start || !fingers.has(pointerId)) return;
    if (!isDragged && Math.hypot(x - start.x, y - start.y) < SLOP) return;
    isDragged = true;
    const before = grip();
    fingers.set(pointerId, { x, y });
    const now = grip();
    drag(view, before, now, now.spread / before.spread);
  };
  const end = ({ pointerId }: PointerEvent) => {
    fingers.delete(pointerId);
    if (fingers.size > 0) return;
    window.removeEventListener('pointermove', follow);
    window.removeEventListener('pointerup', end);
    window.removeEventListener('pointercancel', end);
    if (isDragged) rest(view);
  };
  const listen = (type: string, act: (event: never) => void) =>
    element.addEventListener(type, act as EventListener);
  listen('pointerdown', ({ pointerId, clientX: x, clientY: y }: PointerEvent) => {
    fingers.set(pointerId, { x, y });
    if (fingers.size > 1) return;
    start = { x, y };
    isDragged = false;
    window.addEventListener('pointermove', follow);
    window.addEventListener('pointerup', end);
    window.addEventListener('pointercancel', end);
  });
  listen('wheel', ({ clientX: x, clientY: y, deltaY }: WheelEvent) => {
    drag(view, { x, y }, { x, y }, 2 ** (-deltaY / 100));
    rest(view);
  });
  listen('click', ({ target }: MouseEvent) => {
    const marker = view.children.find((child) => child.element.contains(target as Element));
    if (marker && !isDragged) send(marker, 'topPress');
  });
}

const mapView: ViewManager = {
  className: 'map',
  draw: (view) => {
    if (opened.has(view)) return;
    opened.set(view, { isReady: false });
    // Whether it is static is decided here (`setLiteMode` in MapViewManager.java). Only Google has such
    // maps.
    if (system === 'ios' || !view.props.liteMode) followFingers(view);
  },
  placed: (view) => {
    const map = opened.get(view);
    const region = view.props.initialRegion as Region | undefined;
    if (map?.camera) moveTo(view, map.camera);
    else if (region) moveTo(view, cameraFor(view, cornersOf(region)));
  },
  appeared: (view) => {
    setTimeout(() => {
      const map = opened.get(view);
      if (!map) return;
      map.isReady = true;
      send(view, 'topMapReady');
      rest(view);
    }, STARTS_IN);
  },
  removed: (view) => {
    cancelAnimationFrame(opened.get(view)?.frame ?? 0);
    opened.delete(view);
  },
  commands: {
    animateToRegion: (view, region: string, duration: number) =>
      animate(view, cameraFor(view, cornersOf(JSON.parse(region))), duration),
    fitToCoordinates: (view, places: string, edges: string, isAnimated: boolean) =>
      animate(view, cameraFor(view, JSON.parse(places), JSON.parse(edges)), isAnimated ? 250 : 0),
  },
};

export const maps: NativeLibrary = {
  views: {
    RNMapsMapView: mapView,
    RNMapsMarker: { draw: drawMarker, placed: drawMarker },
  },
};
