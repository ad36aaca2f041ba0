// Fingers and mouse as a phone's touches. The app hears of them until a list or a gesture takes them.
import { appTime } from '../engine';
import { system } from '../settings';
import { type Pan, startPan } from './panning';
import { endAllMomentum, tellScrollBeforeTouch } from './scrolling';
import { roleOf } from './style';
import { type NativeView, send, upFrom, viewAt } from './views';

type Touch = {
  identifier: number;
  /** The tag of the view that it began on. */
  target: number;
  pageX: number;
  pageY: number;
  locationX: number;
  locationY: number;
  timestamp: number;
};
type Finger = { view: NativeView; touch: Touch };
type Place = { clientX: number; clientY: number; timeStamp: number };

/** By the browser's number for the pointer. */
const fingers = new Map<number, Finger>();

/** From the first finger's touch until all have left. */
let gesture:
  | {
      first: Finger;
      start: Place;
      /** Where the first finger has been, for its speed. */
      way: Place[];
      /** The list that follows it, and from where on. */
      pan?: Pan;
      panned?: Place;
    }
  | undefined;
/** Whether the app hears no more of the touches. */
let isTaken = false;

const toApp = ({ touch }: Finger): Touch => ({ ...touch, timestamp: appTime(touch.timestamp) });

function tell(name: string, finger: Finger): void {
  if (isTaken) return;
  const touch = toApp(finger);
  const all = [...fingers.values()].map(toApp);
  const { timestamp: timeStamp } = touch;
  const touches = { touches: all, changedTouches: [touch], targetTouches: all };
  send(finger.view, name, { ...touch, ...touches, timeStamp });
}

/** Ends all touches for the app. */
function takeTouches(): void {
  if (isTaken || fingers.size === 0) return;
  for (const finger of fingers.values()) tell('topTouchCancel', finger);
  isTaken = true;
}

/** A gesture of react-native-gesture-handler has begun: lists stand still, and the app hears nothing. */
export function startGesture(): void {
  takeTouches();
  if (gesture) gesture.pan = { move: () => undefined, end: () => undefined };
}

function follow({ view, touch }: Finger, { clientX, clientY, timeStamp }: Place): void {
  const box = view.element.getBoundingClientRect();
  Object.assign(touch, {
    pageX: clientX,
    pageY: clientY,
    locationX: clientX - box.x,
    locationY: clientY - box.y,
    timestamp: timeStamp,
  });
}

type TouchStart = Place & Pick<MouseEvent, 'target' | 'button'>;

function start(event: TouchStart, pointer: number): void {
  const view = viewAt(event.target as Element);
  if (!view || event.button !== 0) return;
  const taken = new Set([...fingers.values()].map(({ touch }) => touch.identifier));
  let identifier = 0;
  while (taken.has(identifier)) identifier += 1;
  const nowhere = { pageX: 0, pageY: 0, locationX: 0, locationY: 0, timestamp: 0 };
  const finger = { view, touch: { identifier, target: view.tag, ...nowhere } };
  follow(finger, event);
  if (fingers.size === 0) {
    const { clientX, clientY, timeStamp } = event;
    gesture = { first: finger, start: { clientX, clientY, timeStamp }, way: [] };
    isTaken = false;
  }
  fingers.set(pointer, finger);
  tellScrollBeforeTouch(view);
  tell('topTouchStart', finger);
}

/** Moves a finger to a place, and the list that follows it. */
function moveTo(finger: Finger, place: Place): void {
  follow(finger, place);
  if (gesture?.first === finger) {
    const { start: from, panned = place } = gesture;
    if (!gesture.pan) {
      gesture.pan = startPan(
        finger.view,
        place.clientX - from.clientX,
        place.clientY - from.clientY,
      );
      if (gesture.pan) {
        gesture.panned = place;
        cancelGestures();
        // NativeGestureUtil.kt. iPhones go on telling the app, whose `ScrollView` then takes over as
        // soon as it scrolls (`canBePreventedByGestureRecognizer` in RCTSurfaceTouchHandler.mm).
        if (system === 'android') takeTouches();
      }
    }
    gesture.pan?.move(place.clientX - panned.clientX, place.clientY - panned.clientY);
  }
  tell('topTouchMove', finger);
}

/** Both systems end the gestures of react-native-gesture-handler when a list follows the finger. */
function cancelGestures(): void {
  for (const [pointerId, { view }] of fingers) {
    view.element.dispatchEvent(new PointerEvent('pointercancel', { pointerId, bubbles: true }));
  }
}

function move(event: PointerEvent): void {
  const finger = fingers.get(event.pointerId);
  if (!finger || !gesture) return;
  const { clientX, clientY, timeStamp } = event;
  if (gesture.first === finger) gesture.way.push({ clientX, clientY, timeStamp });
  moveTo(finger, event);
}

/** The speed of the first finger in its last moments, in points per millisecond. */
function speed(now: number): [number, number] {
  const recent = gesture?.way.filter(({ timeStamp }) => now - timeStamp < 100) ?? [];
  const [from, to] = [recent[0], recent.at(-1)];
  const time = from && to ? to.timeStamp - from.timeStamp : 0;
  if (!from || !to || time <= 0) return [0, 0];
  return [(to.clientX - from.clientX) / time, (to.clientY - from.clientY) / time];
}

let mouse: number | undefined;
document.addEventListener(
  'pointerdown',
  (event) => {
    mouse = event.pointerType === 'mouse' ? event.pointerId : undefined;
    if (mouse === undefined) start(event, event.pointerId);
    // Journeys click as soon as a list stands still. The app ignores taps right after that, so lists come
    // to rest before journeys let time pass for the app.
    else endAllMomentum();
  },
  true,
);
// A mouse touches by `mousedown`, which counts clicks, unlike `pointerdown`: journeys let time pass for the
// app before each one, but not within a double click (`tapLikePeople` in e2e/lib/gestures.ts).
document.addEventListener(
  'mousedown',
  (event) => {
    if (mouse === undefined) return;
    start(event, mouse);
  },
  true,
);
// After the gestures of react-native-gesture-handler, which hear of each move before the lists do
// (`dispatchTouchEvent` in RNGestureHandlerRootView.kt).
document.addEventListener('pointermove', move);
function lift(name: string, pointer: number, place: Place): void {
  const finger = fingers.get(pointer);
  if (!finger) return;
  follow(finger, place);
  fingers.delete(pointer);
  tell(name, finger);
  if (fingers.size > 0) return;
  gesture?.pan?.end(...speed(place.timeStamp));
  gesture = undefined;
}
const end = (name: string) => (event: PointerEvent) => {
  // `cancelGestures` has sent the others.
  if (event.isTrusted) lift(name, event.pointerId, event);
};
document.addEventListener('pointerup', end('topTouchEnd'), true);
document.addEventListener('pointercancel', end('topTouchCancel'), true);

/** Fields that can't be changed take no focus. */
const isField = (element: EventTarget | null) =>
  (element as Element).matches('input:not([readonly]), textarea:not([readonly])');

// A tap on anything else leaves a phone's text field its focus; the app itself closes the keyboard.
document.addEventListener('mousedown', (event) => {
  if (!isField(event.target)) event.preventDefault();
});
document.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && !isField(target)) (target as HTMLElement).click();
});
/** The pointer of a screen reader's touch. */
const READER = -1;

/**
 * VoiceOver touches the middle of what it has read, and so whatever lies over that; of a part of a
 * text, the middle of its first line (RCTTextLayoutManager.mm, `getRectWithAttributedString`).
 */
function touchMiddle(element: Element): void {
  const [{ x, y, width, height } = new DOMRect()] = element.getClientRects();
  const place = { clientX: x + width / 2, clientY: y + height / 2, timeStamp: performance.now() };
  const target = document.elementFromPoint(place.clientX, place.clientY);
  start({ ...place, target, button: 0 }, READER);
  lift('topTouchEnd', READER, place);
}

/** The press of a key or a screen reader. */
function pressWithoutFinger(target: Element): void {
  const views = [...upFrom(viewAt(target))];
  if (system === 'android') {
    // Within a text, Android's screen reader knows only links (TextLayoutManager.kt, `roleIsLink`).
    const pressed = views.find(
      ({ manager, props }) => props.onClick && (!manager.isPart || roleOf(props) === 'link'),
    );
    if (pressed) send(pressed, 'topClick');
    return;
  }
  // `accessibilityActivate` in RCTViewComponentView.mm. What lies within a control isn't read by itself,
  // but the links of a text are.
  const control = views.findLast(({ props }) => props.accessible);
  const read = control?.manager.measure ? views.find(({ manager }) => manager.isPart) : control;
  if (read?.props.onAccessibilityTap) send(read, 'topAccessibilityTap');
  else if (read) touchMiddle(read.element);
}
document.addEventListener(
  'click',
  ({ detail, target }) => {
    if (detail === 0) pressWithoutFinger(target as Element);
  },
  true,
);
