import { noteTap, touchedBeforeOpening } from '../basic/doubleTapGuard';

let downAt = 0;
/** The last press, unless it was a second one by keyboard. */
let lastPress: Pick<MouseEvent, 'target' | 'timeStamp'> = { target: null, timeStamp: 0 };

/**
 * A screen that opens takes the focus a moment later: until then, Enter would open it twice. A busy app
 * opens it long after the first press.
 */
const isSecondKey = ({ detail, target, timeStamp }: MouseEvent) =>
  detail === 0 &&
  (target as Node).contains(lastPress.target as Node | null) &&
  touchedBeforeOpening(lastPress.timeStamp) &&
  touchedBeforeOpening(timeStamp - 500);

function isStray(event: MouseEvent) {
  if (isSecondKey(event)) return true;
  lastPress = event;
  const { clientX: x, clientY: y, detail, pointerType, timeStamp: time } = event as PointerEvent;
  // Keys, screen readers and the app itself click without a tap.
  if (detail === 0) return false;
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
