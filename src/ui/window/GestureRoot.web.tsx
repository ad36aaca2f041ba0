import { comesTooLate, wasDownBefore } from '@/navigation/quickTaps';

/** A finger that goes farther between two taps means something else. */
const NEAR = 44;

let last = { clientX: 0, clientY: 0 };
let downAt = 0;

function stopStray(event: MouseEvent) {
  const { pointerType, detail, clientX, clientY, timeStamp } = event as PointerEvent;
  const isNear = Math.hypot(clientX - last.clientX, clientY - last.clientY) < NEAR;
  // Of a mouse the browser knows which click is a second one.
  const isAgain = pointerType === 'mouse' ? detail > 1 : isNear;
  last = { clientX, clientY };
  const isSecond = comesTooLate(timeStamp) && isAgain;
  // A key has no finger, and no count.
  const isRelease = detail > 0 && wasDownBefore(downAt);
  if (!isSecond && !isRelease) return;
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

/** Gestures need no root in browsers, and the first screen does without their library. */
export { View as GestureRoot } from 'react-native';
