import { noteTap, touchedBeforeOpening } from '../basic/doubleTapGuard';

let downAt = 0;
/** The last press by keyboard, unless it was a second one. */
let lastKey: Pick<MouseEvent, 'target' | 'timeStamp'> = { target: null, timeStamp: 0 };

/**
 * A screen that opens takes the focus a moment later: until then, a second press of Enter would open it
 * twice.
 */
function isSecondKey({ target, timeStamp }: MouseEvent) {
  const isQuick = timeStamp - lastKey.timeStamp < 500;
  if (isQuick && target === lastKey.target && touchedBeforeOpening(lastKey.timeStamp)) return true;
  lastKey = { target, timeStamp };
  return false;
}

function isStray(event: MouseEvent) {
  const { clientX: x, clientY: y, detail, pointerType, timeStamp: time } = event as PointerEvent;
  // Keys, screen readers and the app itself click without a tap.
  if (detail === 0) return isSecondKey(event);
  const tap = noteTap({ x, y, time, isSingle: pointerType === 'mouse' && detail < 2 });
  return tap.isStray || touchedBeforeOpening(downAt);
}

function stopStray(event: MouseEvent) {
  if (!isStray(event)) return;
  event.preventDefault();
  event.stopPropagation();
}
document.addEventListener('click', stopStray, true);
document.addEventListener(
  'pointerdown',
  ({ timeStamp }) => {
    downAt = timeStamp;
  },
  true,
);

/** Gesture handlers need no root in browsers, and the first screen loads without that library. */
export { View as GestureRoot } from 'react-native';
