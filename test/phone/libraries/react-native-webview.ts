// Web views, as frames.
import type { NativeLibrary } from '../library';
import { findView, type NativeView, send } from '../react-native/views';
import { system } from '../settings';

type Source = { uri?: string; html?: string; baseUrl?: string };
/** The frame's window, if its page is of this site. */
type Inner = Window & {
  navigation?: EventTarget;
  eval: (code: string) => void;
  /** How a page talks to the app. */
  ReactNativeWebView: { postMessage: (text: string, ports?: unknown) => void };
};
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
const addressOf = (frame: HTMLIFrameElement) =>
  innerOf(frame)?.location.href ?? (frame.dataset.asked || frame.src);
/** What all events tell of a page. */
const about = (url: string, loading = false) => ({
  url,
  title: '',
  loading,
  canGoBack: false,
  canGoForward: false,
  navigationType: 'other',
});

function receive(view: NativeView, frame: HTMLIFrameElement, data: string, origin: string): void {
  // Android only reports the sender's origin (`onPostMessage` in RNCWebView.java).
  const url = system === 'android' ? origin : addressOf(frame);
  send(view, 'topMessage', { ...about(url), data });
}
// From pages of other sites, and from those that are still loading.
window.addEventListener('message', ({ source, data, origin }) => {
  for (const [view, frame] of frames)
    if (frame.contentWindow === source) receive(view, frame, data, origin);
});

/** Gives a page its way to the app, which phones do before it loads. */
function connect(view: NativeView, frame: HTMLIFrameElement, inner: Inner): void {
  inner.ReactNativeWebView = {
    postMessage: (text, ports) => {
      // Android's web view takes a list of ports there, and refuses the origin that `parent` needs.
      if (system === 'android' && ports !== undefined && !Array.isArray(ports))
        throw new TypeError('The second argument is no list of ports');
      receive(view, frame, text, inner.origin);
    },
  };
}

const isPage = (url: string) => /^(https?|about|data|blob):/.test(url);

const questions = new Map<number, (mayLoad: boolean) => void>();
let lastQuestion = 0;
/** Asks the app whether a page may open. */
const mayLoad = (view: NativeView, url: string) =>
  new Promise<boolean>((resolve) => {
    lastQuestion += 1;
    questions.set(lastQuestion, resolve);
    send(view, 'topShouldStartLoadWithRequest', {
      ...about(url, true),
      lockIdentifier: lastQuestion,
      isTopFrame: true,
    });
  });

let isBusy = false;
/** The app is too busy to answer the next question in time. */
window.addEventListener('busy', () => {
  isBusy = true;
});

/**
 * Android waits a quarter of a second for the answer, and then loads the address if it is a web page
 * (`shouldOverrideUrlLoading` in RNCWebViewClient.java, with our patch). The app answers nevertheless.
 */
async function isAllowed(view: NativeView, url: string): Promise<boolean> {
  if (system === 'ios' || !isBusy) return mayLoad(view, url);
  isBusy = false;
  setTimeout(() => void mayLoad(view, url), 250);
  return isPage(url);
}

/** The system ends the pages to free memory. They stay blank. */
window.addEventListener('pagesEnded', () => {
  for (const [view, frame] of frames) {
    innerOf(frame)?.document.body.replaceChildren();
    if (system === 'android') send(view, 'topRenderProcessGone', { didCrash: false });
    else send(view, 'topContentProcessDidTerminate', about(''));
  }
});

/** Reports an address that can't be loaded. */
function fail(view: NativeView, address: string): void {
  // A failed page has no address on iPhones (`reload` in RNCWebViewImpl.m).
  const url = system === 'ios' ? '' : address;
  // Android's web view shows an error page in place of the one that it had.
  const inner = frames.get(view)?.contentDocument;
  if (system === 'android' && inner) inner.body.textContent = `${url} is not available`;
  // Android's library first says that the page has loaded (`onReceivedError` in RNCWebViewClient.java).
  if (system === 'android') send(view, 'topLoadingFinish', about(url));
  send(view, 'topLoadingError', { ...about(url), code: -1, description: 'The page did not load' });
}

const tellStart = (view: NativeView, url: string) =>
  void setTimeout(() => send(view, 'topLoadingStart', about(url, true)));

/** Follows what happens in the page that a frame has loaded. */
function watchPage(view: NativeView, frame: HTMLIFrameElement, inner: Inner): void {
  let allowed = '';
  const goIfAllowed = async (url: string) => {
    if (!(await isAllowed(view, url))) return;
    if (!isPage(url)) return fail(view, url);
    allowed = url;
    frame.dataset.asked = url;
    const shown = inner.location.href;
    inner.location.href = url;
    tellStart(view, url);
    // Until the next page shows, progress names this one, on iPhones with our patch (`reportProgress`
    // in RNCWebViewImpl.m).
    setTimeout(() => send(view, 'topLoadingProgress', { ...about(shown, true), progress: 0.1 }));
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
    const { hasOnOpenWindowEvent, setSupportMultipleWindows } = view.props;
    const opensWindow = system === 'ios' ? hasOnOpenWindowEvent : setSupportMultipleWindows;
    if (link.target !== '_blank' || !opensWindow) void goIfAllowed(link.href);
    // Without this event, Android's window opens where nobody sees it (`onCreateWindow` in
    // RNCWebChromeClient.java).
    else if (hasOnOpenWindowEvent) send(view, 'topOpenWindow', { targetUrl: link.href });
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
  // Once the app has the permission, Android's library agrees for every page
  // (onGeolocationPermissionsShowPrompt in RNCWebChromeClient.java).
  if (system === 'android' && view.props.geolocationEnabled !== false) frame.allow = 'geolocation';
  frames.set(view, frame);
  frame.addEventListener('load', () => {
    if (!frame.src && !frame.srcdoc) return;
    const inner = innerOf(frame);
    const { asked = '' } = frame.dataset;
    // Of this site only the browser's own error page can't be read.
    if (!inner && asked.startsWith(`${location.origin}/`)) return fail(view, asked);
    const page = about(addressOf(frame));
    if (inner) {
      connect(view, frame, inner);
      watchPage(view, frame, inner);
      // Without an entry if a journey has replaced the page's clock.
      const [visit] = inner.performance.getEntriesByType('navigation');
      const { responseStatus: statusCode = 0 } = (visit ?? {}) as PerformanceNavigationTiming;
      if (statusCode >= 400) send(view, 'topHttpError', { ...page, statusCode });
    }
    send(view, 'topLoadingProgress', { ...page, progress: 1 });
    send(view, 'topLoadingFinish', page);
  });
  view.element.append(frame);
  return frame;
}

async function load(view: NativeView): Promise<void> {
  const {
    uri,
    html,
    baseUrl = 'about:blank',
  } = (view.props.newSource ?? view.props.source ?? {}) as Source;
  const frame = frames.get(view) ?? makeFrame(view);
  const wanted = html ?? uri ?? '';
  if (frame.dataset.source === wanted) return;
  frame.dataset.source = wanted;
  // Only iOS asks before the first page.
  if (system === 'ios' && !(await mayLoad(view, uri ?? baseUrl))) return;
  frame.dataset.asked = uri ?? '';
  if (html) frame.srcdoc = html;
  else frame.src = wanted;
  tellStart(view, uri ?? '');
}

export const webView: NativeLibrary = {
  expoModules: {
    // The phone itself only uses `sessionStorage`.
    WebData: { clear: async () => localStorage.clear() },
  },
  modules: {
    RNCWebViewModule: {
      shouldStartLoadWithLockIdentifier: (isAllowed: boolean, question: number) => {
        questions.get(question)?.(isAllowed);
        questions.delete(question);
      },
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
        injectJavaScript: (view, code: string) => {
          const frame = frames.get(view);
          if (frame) innerOf(frame)?.eval(code);
        },
      },
    },
  },
};
