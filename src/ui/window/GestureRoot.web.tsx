import { isStrayTap, touchedBeforeOpening } from '@/navigation/doubleTapGuard';

let downAt = 0;

/** Clicks by keyboard have no position, so the control's is used. */
function placeOf({ detail, clientX, clientY, target }: MouseEvent): [x: number, y: number] {
  if (detail > 0 || !(target instanceof Element)) return [clientX, clientY];
  const { left, top, width, height } = target.getBoundingClientRect();
  return [left + width / 2, top + height / 2];
}

function stopStray(event: MouseEvent) {
  // The app opens the file picker by a click of its own, which is no tap.
  if (event.target instanceof HTMLInputElement && event.target.type === 'file') return;
  const { pointerType, detail, timeStamp } = event as PointerEvent;
  // For a mouse, the browser counts the clicks of a double click.
  const isAgain = pointerType !== 'mouse' || detail > 1;
  const isSecond = isStrayTap(...placeOf(event), timeStamp) && isAgain;
  // Clicks by keyboard have a `detail` of 0.
  const isRelease = detail > 0 && touchedBeforeOpening(downAt);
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

/** Gesture handlers need no root in browsers, and the first screen loads without that library. */
export { View as GestureRoot } from 'react-native';
