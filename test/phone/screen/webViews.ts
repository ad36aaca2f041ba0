// Web views as frames. Their messages arrive as each system's native library sends them.
import { system } from '../system';
import type { PageScreen } from './views';

type Send = (tag: number, name: string, details?: object) => void;
type Source = { uri?: string; html?: string };

export function watchWebViews(screen: PageScreen, send: Send) {
  const frames = new Map<number, HTMLIFrameElement>();
  const asked = new Map<number, (mayLoad: boolean) => void>();
  let lastQuestion = 0;

  const addressOf = (frame: HTMLIFrameElement) => {
    try {
      return frame.contentWindow?.location.href ?? frame.src;
    } catch {
      return frame.src;
    }
  };
  const state = (frame: HTMLIFrameElement, loading: boolean) => ({
    url: addressOf(frame),
    title: '',
    loading,
    canGoBack: false,
    canGoForward: false,
    navigationType: 'other',
  });

  window.addEventListener('message', ({ source, data, origin }) => {
    for (const [tag, frame] of frames) {
      if (frame.contentWindow !== source) continue;
      // Android only reports the sender's origin (RNCWebView.java, `onPostMessage`).
      const url = system === 'android' ? origin : addressOf(frame);
      send(tag, 'topMessage', { ...state(frame, false), url, data });
    }
  });

  /** Asks the app whether a page may open. */
  const mayLoad = (tag: number, url: string) =>
    new Promise<boolean>((resolve) => {
      lastQuestion += 1;
      asked.set(lastQuestion, resolve);
      send(tag, 'topShouldStartLoadWithRequest', {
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

  function watchNavigation(tag: number, frame: HTMLIFrameElement): void {
    try {
      const inner = frame.contentWindow as (Window & { navigation?: EventTarget }) | null;
      inner?.navigation?.addEventListener('navigate', (event) => {
        const { destination, hashChange, cancelable, navigationType } = event as never as {
          destination: { url: string };
          hashChange: boolean;
          cancelable: boolean;
          navigationType: string;
        };
        if (
          hashChange ||
          !cancelable ||
          frame.dataset.allowed === destination.url ||
          navigationType === 'traverse'
        )
          return;
        event.preventDefault();
        void mayLoad(tag, destination.url).then((isAllowed) => {
          if (!isAllowed) return;
          frame.dataset.allowed = destination.url;
          inner.location.href = destination.url;
        });
      });
      inner?.addEventListener('keydown', ({ key }) =>
        document.dispatchEvent(new KeyboardEvent('keydown', { key })),
      );
      // Links to other apps, and those that ask for a window of their own.
      inner?.addEventListener('click', (event) => {
        const link = (event.target as Element).closest('a');
        if (!link || event.defaultPrevented || (/^https?:/.test(link.href) && !link.target)) return;
        event.preventDefault();
        void mayLoad(tag, link.href).then((isAllowed) => {
          if (!isAllowed) return;
          frame.dataset.allowed = link.href;
          inner.location.href = link.href;
        });
      });
      inner?.addEventListener('scroll', () =>
        send(tag, 'topScroll', {
          contentOffset: { x: inner.scrollX, y: inner.scrollY },
          contentSize: { width: 0, height: 0 },
          layoutMeasurement: { width: 0, height: 0 },
        }),
      );
    } catch {
      // A page of another site.
    }
  }

  const draw = (tag: number) => {
    const view = screen.get(tag);
    if (!view) return;
    const source = (view.props.newSource ?? view.props.source ?? {}) as Source;
    let frame = frames.get(tag);
    if (!frame) {
      frame = document.createElement('iframe');
      frame.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;border:0';
      frames.set(tag, frame);
      const own = frame;
      own.addEventListener('load', () => {
        if (!own.src && !own.srcdoc) return;
        watchNavigation(tag, own);
        const now = state(own, false);
        send(tag, 'topLoadingProgress', { ...now, progress: 1 });
        send(tag, 'topLoadingFinish', now);
      });
      view.element.append(frame);
    }
    const wanted = source.html ?? source.uri ?? '';
    if (frame.dataset.source === wanted) return;
    frame.dataset.source = wanted;
    const own = frame;
    const load = () => {
      if (source.html) own.srcdoc = source.html;
      else own.src = wanted;
      setTimeout(() =>
        send(tag, 'topLoadingStart', { ...state(own, true), url: source.uri ?? '' }),
      );
    };
    // Only iOS asks before the first page.
    if (system === 'ios' && source.uri)
      void mayLoad(tag, wanted).then((isAllowed) => isAllowed && load());
    else load();
  };
  return {
    draw,
    remove: (tag: number) => frames.delete(tag),
    answer: (question: number, isAllowed: boolean) => asked.get(question)?.(isAllowed),
    command: (tag: number, name: string, args: unknown[]) => {
      const inner = frames.get(tag)?.contentWindow as
        | (Window & { eval: (code: string) => void })
        | null
        | undefined;
      if (name === 'injectJavaScript') inner?.eval(String(args[0]));
      if (name === 'reload') inner?.location.reload();
      if (name === 'goBack') inner?.history.back();
    },
  };
}
