// Web views, as frames.
import type { NativeLibrary } from '../library';
import { findView, type NativeView, send } from '../react-native/views';
import { system } from '../settings';

type Source = { uri?: string; html?: string };
/** The frame's window, if its page is of this site. */
type Inner = Window & { navigation?: EventTarget; eval: (code: string) => void };
type Navigation = Event & {
  destination: { url: string };
  hashChange: boolean;
  navigationType: string;
};

const frames = new Map<NativeView, HTMLIFrameElement>();

function innerOf(frame: HTMLIFrameElement): Inner | undefined {
  const inner = frame.contentWindow as Inner | null;
  try {
    return inner?.location.href ? inner : undefined;
  } catch {
    // A page of another site.
    return undefined;
  }
}
const addressOf = (frame: HTMLIFrameElement) => innerOf(frame)?.location.href ?? frame.src;
const state = (frame: HTMLIFrameElement, loading: boolean) => ({
  url: addressOf(frame),
  title: '',
  loading,
  canGoBack: false,
  canGoForward: false,
  navigationType: 'other',
});

window.addEventListener('message', ({ source, data, origin }) => {
  for (const [view, frame] of frames) {
    if (frame.contentWindow !== source) continue;
    // Android only reports the sender's origin (RNCWebView.java, `onPostMessage`).
    const url = system === 'android' ? origin : addressOf(frame);
    send(view, 'topMessage', { ...state(frame, false), url, data });
  }
});

const isPage = (url: string) => /^(https?|about|data|blob):/.test(url);

const questions = new Map<number, (mayLoad: boolean) => void>();
let lastQuestion = 0;
/** Asks the app whether a page may open. */
const mayLoad = (view: NativeView, url: string) =>
  new Promise<boolean>((resolve) => {
    lastQuestion += 1;
    questions.set(lastQuestion, resolve);
    send(view, 'topShouldStartLoadWithRequest', {
      url,
      lockIdentifier: lastQuestion,
      navigationType: 'click',
      isTopFrame: true,
      mainDocumentURL: url,
      title: '',
      loading: true,
      canGoBack: false,
      canGoForward: false,
    });
  });

let isBusy = false;
/** The app is too busy to answer the next question in time. */
window.addEventListener('busy', () => {
  isBusy = true;
});

/**
 * Android waits a quarter of a second for the answer, and then loads the address if it is a web page
 * (RNCWebViewClient.java 115, which scripts/mendPackages.mjs changes). The app answers nevertheless.
 */
async function isAllowed(view: NativeView, url: string): Promise<boolean> {
  if (system === 'ios' || !isBusy) return mayLoad(view, url);
  isBusy = false;
  setTimeout(() => void mayLoad(view, url), 250);
  return isPage(url);
}

/** Reports an address that can't be loaded. */
function fail(view: NativeView, url: string): void {
  const details = { url, title: '', loading: false, canGoBack: false, canGoForward: false };
  // Android's web view shows an error page in place of the one that it had.
  const inner = frames.get(view)?.contentDocument;
  if (system === 'android' && inner) inner.body.textContent = `${url} is not available`;
  // Android's library first says that the page has loaded (RNCWebViewClient.java 249).
  if (system === 'android') send(view, 'topLoadingFinish', details);
  send(view, 'topLoadingError', { ...details, code: -1, description: 'The page did not load' });
}

/** Follows what happens in the page that a frame has loaded. */
function watchPage(view: NativeView, frame: HTMLIFrameElement): void {
  const inner = innerOf(frame);
  if (!inner) return;
  let allowed = '';
  const goIfAllowed = async (url: string) => {
    if (!(await isAllowed(view, url))) return;
    if (!isPage(url)) return fail(view, url);
    allowed = url;
    frame.dataset.asked = url;
    inner.location.href = url;
  };
  inner.navigation?.addEventListener('navigate', (event) => {
    const { destination, hashChange, cancelable, navigationType } = event as Navigation;
    const isFree = hashChange || !cancelable || navigationType === 'traverse';
    if (isFree || allowed === destination.url) return;
    event.preventDefault();
    void goIfAllowed(destination.url);
  });
  // Links to other apps, and those that ask for a window of their own.
  inner.addEventListener('click', (event) => {
    const link = (event.target as Element).closest('a');
    if (!link || event.defaultPrevented || (/^https?:/.test(link.href) && !link.target)) return;
    event.preventDefault();
    if (link.target === '_blank' && view.props.hasOnOpenWindowEvent)
      send(view, 'topOpenWindow', { targetUrl: link.href });
    else void goIfAllowed(link.href);
  });
  inner.addEventListener('keydown', ({ key }) =>
    document.dispatchEvent(new KeyboardEvent('keydown', { key })),
  );
  inner.addEventListener('scroll', () =>
    send(view, 'topScroll', {
      contentOffset: { x: inner.scrollX, y: inner.scrollY },
      contentSize: { width: 0, height: 0 },
      layoutMeasurement: { width: 0, height: 0 },
    }),
  );
}

function makeFrame(view: NativeView): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frames.set(view, frame);
  frame.addEventListener('load', () => {
    if (!frame.src && !frame.srcdoc) return;
    // Of this site only the browser's own error page can't be read.
    const { asked = '' } = frame.dataset;
    if (!innerOf(frame) && asked.startsWith(`${location.origin}/`)) return fail(view, asked);
    watchPage(view, frame);
    send(view, 'topLoadingProgress', { ...state(frame, false), progress: 1 });
    send(view, 'topLoadingFinish', state(frame, false));
  });
  view.element.append(frame);
  return frame;
}

async function load(view: NativeView): Promise<void> {
  const { uri, html } = (view.props.newSource ?? view.props.source ?? {}) as Source;
  const frame = frames.get(view) ?? makeFrame(view);
  const wanted = html ?? uri ?? '';
  if (frame.dataset.source === wanted) return;
  frame.dataset.source = wanted;
  // Only iOS asks before the first page.
  if (system === 'ios' && uri && !(await mayLoad(view, uri))) return;
  frame.dataset.asked = uri ?? '';
  if (html) frame.srcdoc = html;
  else frame.src = wanted;
  setTimeout(() => send(view, 'topLoadingStart', { ...state(frame, true), url: uri ?? '' }));
}

const inFrame =
  (act: (inner: Inner, value: string) => void) => (view: NativeView, value: string) => {
    const frame = frames.get(view);
    const inner = frame && innerOf(frame);
    if (inner) act(inner, value);
  };

export const webView: NativeLibrary = {
  modules: {
    RNCWebViewModule: {
      shouldStartLoadWithLockIdentifier: (isAllowed: boolean, question: number) => {
        questions.get(question)?.(isAllowed);
        questions.delete(question);
      },
      isFileUploadSupported: async () => true,
    },
  },
  views: {
    RNCWebView: {
      draw: (view) => {
        // Once it is on the screen.
        setTimeout(() => findView(view.tag) && void load(view));
      },
      removed: (view) => frames.delete(view),
      commands: {
        injectJavaScript: inFrame((inner, code) => inner.eval(code)),
        reload: inFrame((inner) => inner.location.reload()),
        goBack: inFrame((inner) => inner.history.back()),
      },
    },
  },
};
