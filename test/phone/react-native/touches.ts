// Fingers and mouse as a phone's touches.
import { skipTime } from '../engine';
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

/** For how long the app ignores taps (src/navigation/doubleTapGuard.ts), in milliseconds. */
const GUARD = 550;

/** By the browser's number for the pointer. */
const touches = new Map<number, { view: NativeView; touch: Touch }>();

function tell(name: string, { view, touch }: { view: NativeView; touch: Touch }): void {
  const all = [...touches.values()].map((each) => each.touch);
  send(view, name, { ...touch, touches: all, changedTouches: [touch], targetTouches: all });
}

function follow({ view, touch }: { view: NativeView; touch: Touch }, event: MouseEvent): void {
  const box = view.element.getBoundingClientRect();
  Object.assign(touch, {
    pageX: event.clientX,
    pageY: event.clientY,
    locationX: event.clientX - box.x,
    locationY: event.clientY - box.y,
    timestamp: event.timeStamp,
  });
}

function start(event: MouseEvent, pointer: number): void {
  const view = viewAt(event.target as Element);
  if (!view || event.button !== 0) return;
  const taken = new Set([...touches.values()].map(({ touch }) => touch.identifier));
  let identifier = 0;
  while (taken.has(identifier)) identifier += 1;
  const nowhere = { pageX: 0, pageY: 0, locationX: 0, locationY: 0, timestamp: 0 };
  const found = { view, touch: { identifier, target: view.tag, ...nowhere } };
  follow(found, event);
  touches.set(pointer, found);
  tell('topTouchStart', found);
}

let mouse: number | undefined;
document.addEventListener(
  'pointerdown',
  (event) => {
    mouse = event.pointerType === 'mouse' ? event.pointerId : undefined;
    if (mouse === undefined) start(event, event.pointerId);
  },
  true,
);
// Only this event tells a double click.
document.addEventListener(
  'mousedown',
  (event) => {
    if (mouse === undefined) return;
    // The app ignores taps right after something has opened or closed, as the second half of a double
    // tap. Journeys click faster than any finger taps, so for the app more time has passed.
    if (event.detail < 2) skipTime(GUARD);
    start(event, mouse);
  },
  true,
);
document.addEventListener(
  'pointermove',
  (event) => {
    const found = touches.get(event.pointerId);
    if (!found) return;
    follow(found, event);
    tell('topTouchMove', found);
  },
  true,
);
const end = (name: string) => (event: PointerEvent) => {
  const found = touches.get(event.pointerId);
  if (!found) return;
  follow(found, event);
  touches.delete(event.pointerId);
  tell(name, found);
};
document.addEventListener('pointerup', end('topTouchEnd'), true);
document.addEventListener('pointercancel', end('topTouchCancel'), true);

const isField = (element: EventTarget | null) =>
  /INPUT|TEXTAREA/.test((element as Element).tagName);

// A tap on anything else leaves a phone's text field its focus; the app itself closes the keyboard.
document.addEventListener('mousedown', (event) => {
  if (!isField(event.target)) event.preventDefault();
});
document.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Enter' && !isField(target)) (target as HTMLElement).click();
});
// A key or a screen reader presses without touching.
document.addEventListener(
  'click',
  ({ detail, target }) => {
    if (detail !== 0) return;
    const pressed = [...upFrom(viewAt(target as Element))].find(({ props }) => props.onClick);
    if (pressed) send(pressed, 'topClick');
  },
  true,
);
