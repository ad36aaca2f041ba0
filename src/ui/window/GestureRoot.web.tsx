import { noteTap, touchedBeforeOpening } from '../basic/doubleTapGuard';

let downAt = 0;

/** Clicks by keyboard have no position, so the control's is used. */
function placeOf({ detail, clientX: x, clientY: y, target }: MouseEvent) {
  if (detail > 0 || !(target instanceof Element)) return { x, y };
  const { left, top, width, height } = target.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2 };
}

function stopStray(event: MouseEvent) {
  // The app opens the file picker by a click of its own, which is no tap.
  if (event.target instanceof HTMLInputElement && event.target.type === 'file') return;
  const { pointerType, detail, timeStamp: time } = event as PointerEvent;
  const { isStray } = noteTap({
    ...placeOf(event),
    time,
    isSingle: pointerType === 'mouse' && detail < 2,
  });
  // Clicks by keyboard have a `detail` of 0.
  const isRelease = detail > 0 && touchedBeforeOpening(downAt);
  if (!isStray && !isRelease) return;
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
