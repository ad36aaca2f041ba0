import { comesTooLate, wasDownBefore } from '@/navigation/quickTaps';

let downAt = 0;

/** A key has no place of its own. */
function placeOf({ detail, clientX, clientY, target }: MouseEvent): [x: number, y: number] {
  if (detail > 0 || !(target instanceof Element)) return [clientX, clientY];
  const { left, top, width, height } = target.getBoundingClientRect();
  return [left + width / 2, top + height / 2];
}

function stopStray(event: MouseEvent) {
  const { pointerType, detail, timeStamp } = event as PointerEvent;
  // Of a mouse the browser knows which click is a second one.
  const isAgain = pointerType !== 'mouse' || detail > 1;
  const isSecond = comesTooLate(...placeOf(event), timeStamp) && isAgain;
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
