// Creating an iframe takes a browser a third as long as opening a page in it, so one can be created
// in advance.

let spare: HTMLIFrameElement | undefined;

const createFrame = () => document.createElement('iframe');

/** Keeps a hidden iframe ready for `openFrame`, or removes it. */
export function keepSpareFrame(isWanted: boolean): void {
  if (!isWanted) {
    spare?.remove();
    spare = undefined;
    // Browsers without `moveBefore` reload an iframe when it is moved.
  } else if (!spare && 'moveBefore' in document.body) {
    spare = createFrame();
    spare.style.display = 'none';
    document.body.append(spare);
  }
}

type FramedPage = Pick<HTMLIFrameElement, 'src' | 'title' | 'onload'>;

/** Opens a page in an iframe that fills `place`: the spare one, if there is one. */
export function openFrame(place: HTMLElement, page: FramedPage): HTMLIFrameElement {
  const frame = spare ?? createFrame();
  if (spare) place.moveBefore(spare, null);
  spare = undefined;
  frame.style.cssText = 'width: 100%; height: 100%; border: 0';
  Object.assign(frame, page);
  if (!frame.isConnected) place.append(frame);
  return frame;
}
