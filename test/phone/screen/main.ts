// The phone's screen: shows the views that the app's thread has laid out, and tells it what the user
// does.
import type { Start, ToPage, ToThread } from '../messages';
import { startThread } from '../native/main';
import { system } from '../system';
import { createGestures } from './gestures';
import { watchInputs } from './inputs';
import { createServices } from './services';
import { watchTouches } from './touches';
import { createVideos } from './videos';
import { createScreen } from './views';
import { watchWebViews } from './webViews';

let tell: ((message: ToThread) => void) | undefined;
/** While the app tells the page something, what that causes waits until the app has finished. */
let isTelling = false;
const post = (message: ToThread) => {
  if (isTelling || !tell) setTimeout(() => post(message));
  else tell(message);
};
const send = (tag: number, name: string, details: object = {}) =>
  post({ type: 'view', tag, name, details });
const screen = createScreen(send);
const { command } = watchInputs(screen, send, (tag, x, y) => post({ type: 'scrolled', tag, x, y }));
watchTouches(screen, send, (time) => post({ type: 'later', time }));

const webViews = watchWebViews(screen, send);
const gestures = createGestures(screen, (name, body) =>
  post({ type: 'device', name: 'gesture', body: [name, body] }),
);
const videos = createVideos((name, body) => post({ type: 'device', name, body }));
const services = createServices((name, body) => post({ type: 'device', name, body }));
async function answer(name: string, args: unknown[]): Promise<unknown> {
  if (name === 'mayLoad') return webViews.answer(args[1] as number, args[0] as boolean);
  if (name === 'gesture')
    return (gestures as Record<string, (...all: never[]) => void>)[String(args[0])]?.(
      ...(args[1] as never[]),
    );
  if (name === 'video') return videos.act(args[0] as number, String(args[1]), args[2]);
  const act = services[name as keyof typeof services] as
    | ((...all: unknown[]) => unknown)
    | undefined;
  return act?.(...args);
}

function hear(data: ToPage): void {
  if (data.type === 'changes') {
    screen.apply(data.changes);
    for (const change of data.changes) {
      if (change.do === 'remove') webViews.remove(change.tag);
      const view = screen.get(change.tag);
      if (view?.kind === 'RNCWebView') webViews.draw(change.tag);
      if (view?.kind.endsWith('VideoView') && view.props.player) {
        const video = videos.elementOf(Number(view.props.player));
        video.style.objectFit = String(view.props.contentFit ?? 'contain');
        if (video.parentElement !== view.element) {
          view.element.append(video);
          video.addEventListener('loadeddata', () => send(view.tag, 'topFirstFrameRender'), {
            once: true,
          });
        }
      }
    }
  }
  if (data.type === 'command') {
    command(data.tag, data.name, data.args);
    webViews.command(data.tag, data.name, data.args);
  }
  if (data.type === 'store') {
    if (data.value === null) sessionStorage.removeItem(data.key);
    else sessionStorage.setItem(data.key, data.value);
  }
  if (data.type === 'call') {
    const { id } = data;
    answer(data.name, data.args).then(
      (value) => post({ type: 'answer', id, value }),
      (error) => post({ type: 'answer', id, error: String(error) }),
    );
  }
}

const start: Start = {
  system,
  values: __QUAREL_ENV__ ?? {},
  stored: { ...sessionStorage },
  search: location.search,
  width: innerWidth,
  height: innerHeight,
  fontScale: Number(new URLSearchParams(location.search).get('text') ?? 1),
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
void startThread(start, (message) => {
  const before = isTelling;
  isTelling = true;
  try {
    hear(message);
  } finally {
    isTelling = before;
  }
}).then((started) => {
  tell = started;
});
