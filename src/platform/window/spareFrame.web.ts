// Making a frame takes a browser a third as long as opening a page in it, so one can be made ahead.

let spare: HTMLIFrameElement | undefined;

const createFrame = () => document.createElement('iframe');

/** Nobody sees it until a page is opened in it. */
export function keepSpareFrame(isWanted: boolean): void {
  if (!isWanted) {
    spare?.remove();
    spare = undefined;
    // Browsers that lack this begin a frame anew when it is moved.
  } else if (!spare && 'moveBefore' in document.body) {
    spare = createFrame();
    spare.style.display = 'none';
    document.body.append(spare);
  }
}

type FramedPage = Pick<HTMLIFrameElement, 'src' | 'title' | 'onload'>;

/** Opens a page in a frame that fills the place. */
export function openFrame(place: HTMLElement, page: FramedPage): HTMLIFrameElement {
  const frame = spare ?? createFrame();
  if (spare) place.moveBefore(spare, null);
  spare = undefined;
  frame.style.cssText = 'width: 100%; height: 100%; border: 0';
  Object.assign(frame, page);
  if (!frame.isConnected) place.append(frame);
  return frame;
}
