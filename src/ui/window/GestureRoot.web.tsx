import { noteTap, touchedBeforeOpening } from '../basic/doubleTapGuard';

let downAt = 0;

function stopStray(event: MouseEvent) {
  const { clientX: x, clientY: y, detail, pointerType, timeStamp: time } = event as PointerEvent;
  // Keys, screen readers and the app itself click without a tap.
  if (detail === 0) return;
  const { isStray } = noteTap({ x, y, time, isSingle: pointerType === 'mouse' && detail < 2 });
  if (!isStray && !touchedBeforeOpening(downAt)) return;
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
