// Pages that are swiped sideways.
import type { NativeLibrary } from '../library';
import { type NativeView, send, viewAt } from '../react-native/views';

const moving = new Map<NativeView, ReturnType<typeof setTimeout>>();

document.addEventListener(
  'scroll',
  ({ target }) => {
    const view = viewAt(target as Element);
    if (view?.name !== 'RNCViewPager' || view.element !== target) return;
    const { scrollLeft, clientWidth } = view.element;
    view.offset = { x: scrollLeft, y: 0 };
    const position = clientWidth ? scrollLeft / clientWidth : 0;
    send(view, 'topPageScroll', { position: Math.floor(position), offset: position % 1 });
    clearTimeout(moving.get(view));
    const rest = () => send(view, 'topPageSelected', { position: Math.round(position) });
    moving.set(view, setTimeout(rest, 80));
  },
  true,
);

const go = ({ element }: NativeView, page: number, behavior: ScrollBehavior) =>
  element.scrollTo({ left: page * element.clientWidth, behavior });

export const pagerView: NativeLibrary = {
  views: {
    RNCViewPager: {
      className: 'pager',
      appeared: (view) => {
        const page = Number(view.props.initialPage ?? 0);
        go(view, page, 'instant');
        send(view, 'topPageSelected', { position: page });
      },
      removed: (view) => clearTimeout(moving.get(view)),
      commands: {
        setPage: (view, page: number) => go(view, page, 'smooth'),
        setPageWithoutAnimation: (view, page: number) => go(view, page, 'instant'),
      },
    },
  },
};
