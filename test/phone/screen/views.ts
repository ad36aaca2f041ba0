// biome-ignore-all lint/suspicious/noExplicitAny: what the app sends is typed in its libraries
// Draws the native views as elements.
import type { Change, Frame, Props } from '../messages';
import { system } from '../system';
import { accessibility, boxStyle, color, textCss } from './style';

export type Drawn = {
  tag: number;
  kind: string;
  element: HTMLElement | SVGElement;
  props: Props;
  frame?: Frame;
};
type Send = (tag: number, name: string, details?: object) => void;

const svgNames: Record<string, string> = {
  RNSVGSvgView: 'svg',
  RNSVGSvgViewAndroid: 'svg',
  RNSVGGroup: 'g',
  RNSVGPath: 'path',
  RNSVGCircle: 'circle',
  RNSVGRect: 'rect',
  RNSVGLine: 'line',
  RNSVGDefs: 'defs',
  RNSVGClipPath: 'clipPath',
  RNSVGLinearGradient: 'linearGradient',
};
const caps = ['butt', 'round', 'square'];
const joins = ['miter', 'round', 'bevel'];

export const isScroll = (kind: string) => /ScrollView$/.test(kind);
/** iPhones only know it by how a list bounces. */
export const isAcross = ({ kind, props }: Pick<Drawn, 'kind' | 'props'>) =>
  kind === 'AndroidHorizontalScrollView' ||
  Boolean(props.alwaysBounceHorizontal && !props.alwaysBounceVertical);
const isPicture = (kind: string) =>
  kind === 'ViewManagerAdapter_ExpoImage' || kind === 'RCTImageView';
export const isInput = (kind: string) => /TextInput/.test(kind);

/** Pictures of the app's bundle. */
const address = (uri: string) => uri.replace(/^.*\/([^/?]+)\?.*\bhash=(\w+).*$/, '/assets/$2?/$1');

export function createScreen(send: Send) {
  const drawn = new Map<number, Drawn>();
  const byElement = new WeakMap<Element, Drawn>();
  const body: Drawn = { tag: 0, kind: 'Root', element: document.body, props: {} };
  drawn.set(0, body);

  function elementFor(kind: string, props: Props): HTMLElement | SVGElement {
    const svg = svgNames[kind];
    if (svg) return document.createElementNS('http://www.w3.org/2000/svg', svg);
    if (isInput(kind))
      return document.createElement(
        props.multiline || /Multiline/.test(kind) ? 'textarea' : 'input',
      );
    if (kind === 'RCTVirtualText' || kind === 'RCTRawText') return document.createElement('span');
    if (kind === 'RCTModalHostView') return document.createElement('dialog');
    return document.createElement('div');
  }

  function draw(item: Drawn): void {
    const { element, kind, props } = item;
    const attributes = accessibility(props);
    if (isPicture(kind) && props.accessibilityLabel) attributes.role ??= 'img';
    for (const [name, value] of Object.entries(attributes)) {
      if (value === null) element.removeAttribute(name);
      else if (element.getAttribute(name) !== value) element.setAttribute(name, value);
    }
    if (kind === 'RCTRawText') {
      element.textContent = String(props.text ?? '');
      return;
    }
    if (svgNames[kind]) {
      drawSvg(item);
      return;
    }
    const classes = ['view'];
    if (props.pointerEvents && props.pointerEvents !== 'auto')
      classes.push(String(props.pointerEvents));
    if (kind === 'RCTVirtualText') classes.length = 0;
    if (kind === 'RCTText') classes.push('text');
    if (kind === 'RCTModalHostView') classes.splice(0, 1, 'layer');
    if (kind === 'RNCViewPager') classes.push('pager');
    if (isInput(kind)) classes.push('input');
    if (isScroll(kind)) classes.push('scroll');
    if (element.classList.contains('covered')) classes.push('covered');
    // Phones take the screens of other tabs out of the window.
    if (kind.startsWith('RNSScreen') && props.activityState === 0) classes.push('inactive');
    element.setAttribute('class', classes.join(' '));
    const isPart = kind === 'RCTVirtualText';
    Object.assign(
      element.style,
      isPart ? { backgroundColor: color(props.backgroundColor) } : boxStyle(props),
    );
    if (kind === 'RCTText' || kind === 'RCTVirtualText' || isInput(kind)) drawText(item);
    if (isScroll(kind)) {
      if (props.maintainVisibleContentPosition) steady.add(item.tag);
      const isFixed = props.scrollEnabled === false;
      element.style.overflow = isFixed ? 'hidden' : isAcross(item) ? 'auto hidden' : 'hidden auto';
    }
    if (isInput(kind)) drawInput(item);
    if (isPicture(kind)) drawPicture(item);
    if (kind === 'ViewManagerAdapter_ExpoLinearGradient') drawGradient(item);
    if (kind === 'RCTModalHostView') {
      element.setAttribute('role', 'dialog');
      (element as HTMLDialogElement).open = true;
      if (props.visible === false) element.remove();
      else if (item.frame && !element.isConnected) document.body.append(element);
    }
  }

  function drawText({ element, kind, props }: Drawn): void {
    const { style } = element;
    Object.assign(style, textCss(props));
    if (kind === 'RCTVirtualText') return;
    for (const side of ['Top', 'Right', 'Bottom', 'Left'] as const) {
      const value =
        props[`padding${side}`] ??
        props[`padding${side === 'Top' || side === 'Bottom' ? 'Vertical' : 'Horizontal'}`] ??
        props.padding ??
        0;
      style[`padding${side}`] = `${value}px`;
    }
    if (kind !== 'RCTText') return;
    if (!props.lineHeight) style.lineHeight = '1.193';
    if (!props.fontSize) style.fontSize = '14px';
    const isIos = system === 'ios';
    style.wordBreak = isIos ? 'keep-all' : '';
    const lines = Number(props.numberOfLines ?? 0);
    if (lines > 0) {
      Object.assign(style, {
        display: '-webkit-box',
        webkitLineClamp: String(lines),
        webkitBoxOrient: 'vertical',
        overflow: 'hidden',
      });
      if (lines === 1) style.wordBreak = 'break-all';
    }
  }

  function drawInput({ element, props }: Drawn): void {
    const input = element as HTMLInputElement;
    input.placeholder = String(props.placeholder ?? '');
    input.readOnly = props.editable === false;
    if (props.maxLength) input.maxLength = Number(props.maxLength);
    if (input.type === 'text' && props.secureTextEntry) input.type = 'password';
    if (props.keyboardType && input.tagName === 'INPUT')
      input.inputMode = /pad|numeric/.test(String(props.keyboardType)) ? 'numeric' : 'text';
    const text = props.text ?? props.value;
    const isOld = Number(props.mostRecentEventCount ?? 0) < Number(input.dataset.count ?? 0);
    if (typeof text === 'string' && !isOld && input.value !== text) input.value = text;
  }

  function drawPicture(item: Drawn): void {
    const { element, props, tag } = item;
    const source = (Array.isArray(props.source) ? props.source[0] : props.source) as
      | { uri?: string }
      | undefined;
    const uri = source?.uri ? address(source.uri) : '';
    let image = element.querySelector(':scope > img') as HTMLImageElement | null;
    if (!uri) {
      image?.remove();
      return;
    }
    const isNew = !image;
    image ??= document.createElement('img');
    const fit = String(props.contentFit ?? props.resizeMode ?? 'cover');
    image.style.cssText = `position:absolute;inset:0;width:100%;height:100%;border-radius:inherit;object-fit:${fit === 'stretch' ? 'fill' : fit}`;
    image.alt = '';
    image.draggable = false;
    if (image.getAttribute('src') === uri) return;
    image.onload = () => {
      const { naturalWidth: width, naturalHeight: height } = image as HTMLImageElement;
      send(tag, 'topLoad', {
        cacheType: 'none',
        source: { url: uri, width, height, mediaType: null },
      });
      send(tag, 'topDisplay');
    };
    image.onerror = () => send(tag, 'topError', { error: 'The picture could not be loaded' });
    send(tag, 'topLoadStart');
    image.src = uri;
    if (isNew) element.prepend(image);
  }

  function drawGradient({ element, props }: Drawn): void {
    const colors = (props.colors as number[] | undefined)?.map(color) ?? [];
    const places = props.locations as number[] | undefined;
    const [fromX = 0.5, fromY = 0] = (props.startPoint as number[] | undefined) ?? [];
    const [toX = 0.5, toY = 1] = (props.endPoint as number[] | undefined) ?? [];
    const angle = (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI + 90;
    const stops = colors.map((each, index) =>
      places ? `${each} ${(places[index] ?? 0) * 100}%` : each,
    );
    element.style.backgroundImage = `linear-gradient(${angle}deg,${stops})`;
  }

  function drawSvg({ element, kind, props }: Drawn): void {
    const set = (name: string, value: unknown) => {
      if (value === undefined || value === null || value === '') element.removeAttribute(name);
      else element.setAttribute(name, String(value));
    };
    if (svgNames[kind] === 'svg') {
      element.setAttribute('class', 'view');
      Object.assign(element.style, {
        opacity: props.opacity === undefined ? '' : String(props.opacity),
        color: color(props.color ?? props.tintColor),
        ...(props.transform ? { transform: boxStyle(props).transform } : {}),
      });
      if (props.vbWidth)
        set('viewBox', [props.minX ?? 0, props.minY ?? 0, props.vbWidth, props.vbHeight].join(' '));
      return;
    }
    const paint = (value: unknown): string | undefined => {
      if (value === null || value === undefined) return undefined;
      const { type, payload } = value as { type?: number; payload?: unknown };
      if (type === 2) return 'currentColor';
      return color(payload ?? value);
    };
    const given = new Set((props.propList as string[] | undefined) ?? []);
    for (const name of [
      'd',
      'cx',
      'cy',
      'r',
      'x',
      'y',
      'rx',
      'ry',
      'x1',
      'x2',
      'y1',
      'y2',
      'width',
      'height',
    ])
      set(name, props[name]);
    if (given.has('fill') || props.fill) set('fill', paint(props.fill) ?? 'none');
    if (given.has('stroke') || props.stroke) set('stroke', paint(props.stroke) ?? 'none');
    if (props.strokeWidth !== undefined) set('stroke-width', props.strokeWidth);
    if (props.fillRule !== undefined)
      set('fill-rule', props.fillRule === 0 ? 'evenodd' : 'nonzero');
    if (props.strokeLinecap !== undefined) set('stroke-linecap', caps[Number(props.strokeLinecap)]);
    if (props.strokeLinejoin !== undefined)
      set('stroke-linejoin', joins[Number(props.strokeLinejoin)]);
    if (props.strokeDasharray) set('stroke-dasharray', props.strokeDasharray);
    if (props.strokeDashoffset) set('stroke-dashoffset', props.strokeDashoffset);
    if (props.fillOpacity !== undefined) set('fill-opacity', props.fillOpacity);
    set('opacity', props.opacity);
    if (Array.isArray(props.matrix)) set('transform', `matrix(${props.matrix})`);
  }

  /** Where a scrolled view starts, and where it comes to rest. */
  function drawStops({ element, kind, props }: Drawn): void {
    const horizontal = isAcross({ kind, props });
    const { contentOffset, snapToInterval } = props as Record<string, any>;
    const start = contentOffset && `${contentOffset.x},${contentOffset.y}`;
    if (start && element.dataset.start !== start) {
      element.dataset.start = start;
      // Once its content is there.
      queueMicrotask(() => element.scrollTo(contentOffset.x, contentOffset.y));
    }
    let stops = props.snapToOffsets as number[] | undefined;
    const size = () => (horizontal ? element.scrollWidth : element.scrollHeight);
    if (!stops && snapToInterval > 0)
      stops = Array.from(
        { length: Math.ceil(size() / snapToInterval) },
        (_, index) => index * snapToInterval,
      );
    if (!stops || element.dataset.stops === String(stops)) return;
    element.dataset.stops = String(stops);
    element.querySelector(':scope > .stops')?.remove();
    const marks = document.createElement('div');
    marks.className = 'stops';
    marks.innerHTML = stops
      .map((stop) => `<i style="${horizontal ? 'left' : 'top'}:${stop}px"></i>`)
      .join('');
    element.prepend(marks);
    element.style.scrollSnapType = `${horizontal ? 'x' : 'y'} mandatory`;
  }

  function place({ element, kind, frame, tag }: Drawn): void {
    if (!frame) return;
    const [x, y, width, height] = frame;
    const { style } = element;
    style.left = `${x}px`;
    style.top = `${y}px`;
    // Room for what browsers round differently, which would break the line.
    style.width = `${kind === 'RCTText' ? width + 0.6 : width}px`;
    style.height = `${height}px`;
    if (kind === 'RCTText') {
      const line = Number.parseFloat(style.lineHeight);
      const isOneLine =
        height <
        1.6 * (style.lineHeight.endsWith('px') ? line : line * Number.parseFloat(style.fontSize));
      style.whiteSpace = isOneLine ? 'pre' : '';
      const { props } = drawn.get(tag) as Drawn;
      if (isOneLine && props.numberOfLines === 1)
        Object.assign(style, { display: 'block', textOverflow: 'ellipsis' });
    }
    if (isScroll(kind)) drawStops(drawn.get(tag) as Drawn);
    if (kind === 'RNCViewPager') {
      const { props } = drawn.get(tag) as Drawn;
      if (!element.dataset.isPlaced) {
        element.dataset.isPlaced = 'true';
        requestAnimationFrame(() => element.scrollTo(Number(props.initialPage ?? 0) * width, 0));
      }
    }
  }

  const tops = new WeakMap<Element, Drawn>();
  /** Only the top screen of a stack is seen. */
  function cover({ element, children }: { element: Element; children: Element[] }): void {
    const top = children.findLast((child) => byElement.get(child)?.props.activityState !== 0);
    for (const child of children) child.classList.toggle('covered', child !== top);
    const [before, now] = [tops.get(element), top && byElement.get(top)];
    if (!now || before === now) return;
    tops.set(element, now);
    // Screens come without an animation, but tell the same.
    setTimeout(() => {
      if (before && drawn.has(before.tag)) send(before.tag, 'topWillDisappear');
      send(now.tag, 'topWillAppear');
      if (before && drawn.has(before.tag)) send(before.tag, 'topDisappear');
      send(now.tag, 'topAppear');
      const stack = byElement.get(element);
      if (stack) send(stack.tag, 'topFinishTransitioning');
    }, 20);
  }

  /** Lists that stay where they are when rows above them change (`maintainVisibleContentPosition`). */
  const steady = new Set<number>();
  function findAnchors() {
    return [...steady].flatMap((tag) => {
      const item = drawn.get(tag);
      const how = item?.props.maintainVisibleContentPosition as {
        minIndexForVisible: number;
        autoscrollToTopThreshold?: number;
      } | null;
      const rows =
        item &&
        [...item.element.children].find(
          (each) =>
            byElement.get(each)?.kind.includes('ContentView') ||
            byElement.get(each)?.kind === 'RCTView',
        );
      if (!item || !how || !rows) return [];
      const { scrollTop } = item.element;
      const anchor = [...rows.children]
        .map((row) => byElement.get(row))
        .find(
          (row, index) =>
            index >= how.minIndexForVisible &&
            row?.frame &&
            row.frame[1] + row.frame[3] > scrollTop,
        );
      return anchor?.frame
        ? [
            {
              list: item.element,
              anchor,
              y: anchor.frame[1],
              scrollTop,
              threshold: how.autoscrollToTopThreshold,
            },
          ]
        : [];
    });
  }
  function keepAnchors(anchors: ReturnType<typeof findAnchors>): void {
    for (const { list, anchor, y, scrollTop, threshold } of anchors) {
      const moved = (anchor.frame?.[1] ?? y) - y;
      if (!moved || !anchor.element.isConnected) continue;
      list.scrollTop = scrollTop + moved;
      if (threshold !== undefined && threshold !== null && scrollTop <= threshold)
        list.scrollTo({ top: 0, behavior: 'smooth' });
    }
  }

  /** When a screen or a window last opened or closed. */
  let changedAt = Number.NEGATIVE_INFINITY;
  const apply = (changes: Change[]) => {
    const anchors = steady.size > 0 ? findAnchors() : [];
    const parents: { element: Element; children: Element[] }[] = [];
    for (const change of changes) {
      const kind = change.do === 'create' ? change.kind : drawn.get(change.tag)?.kind;
      if (
        change.do !== 'update' &&
        change.do !== 'place' &&
        /^(RNSScreen|RNSScreenStack|RCTModalHostView)$/.test(kind ?? '')
      )
        changedAt = performance.now();
      if (change.do === 'create') {
        const { tag, kind, props } = change;
        const item: Drawn = { tag, kind, props, element: elementFor(kind, props) };
        drawn.set(tag, item);
        byElement.set(item.element, item);
        draw(item);
        continue;
      }
      const item = drawn.get(change.tag);
      if (!item) continue;
      if (change.do === 'update') {
        item.props = change.props;
        draw(item);
        if (item.frame) place(item);
      }
      if (change.do === 'place') {
        item.frame = change.frame;
        place(item);
      }
      if (change.do === 'remove') {
        item.element.remove();
        drawn.delete(change.tag);
        steady.delete(change.tag);
      }
      if (change.do === 'children') {
        if (isInput(item.kind)) continue;
        const children = change.children.flatMap((tag) => drawn.get(tag)?.element ?? []);
        const own = children.filter((child) => child.tagName !== 'DIALOG');
        const kept = new Set<Element>(own);
        for (const child of [...item.element.children]) {
          const known = byElement.get(child);
          if (known && !kept.has(child) && child.tagName !== 'DIALOG') child.remove();
        }
        // Moves only what stands elsewhere: a moved element loses its scroll position and focus.
        let next: Element | null = null;
        for (const child of own.toReversed()) {
          const isThere: boolean =
            child.parentElement === (item.element as Element) && child.nextElementSibling === next;
          if (!isThere) item.element.insertBefore(child, next);
          next = child;
        }
        for (const child of children)
          if (child.tagName === 'DIALOG' && !child.isConnected) document.body.append(child);
        if (item.kind === 'RNSScreenStack') parents.push({ element: item.element, children: own });
      }
    }
    keepAnchors(anchors);
    // On iOS, screen readers know tabs only as selected buttons of a list of tabs.
    for (const tab of document.querySelectorAll('[role=tablist] [role=button][aria-selected]'))
      tab.setAttribute('role', 'tab');
    for (const parent of parents) cover(parent);
  };

  /** The view at an element of the page. */
  const viewOf = (element: Element | null): Drawn | undefined => {
    for (let up = element; up; up = up.parentElement) {
      const found = byElement.get(up);
      if (found && found.kind !== 'RCTRawText') return found;
    }
    return undefined;
  };
  return { apply, viewOf, changedAt: () => changedAt, get: (tag: number) => drawn.get(tag) };
}
export type PageScreen = ReturnType<typeof createScreen>;
