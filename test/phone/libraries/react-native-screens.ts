// Stacks of screens. Only the top one is seen.
import type { NativeLibrary, ViewManager } from '../library';
// Its listener has to hear of Escape first.
import '../react-native/modal';
import { colourClock } from '../react-native/statusBar';
import { startGesture } from '../react-native/touches';
import { findView, type NativeView, send, viewAt } from '../react-native/views';
import { system } from '../settings';

/** Milliseconds of a slide, a tenth of the real ones: journeys wait for each. */
const SLIDE = 40;
/** How far from the edge a swipe back begins, in points. */
const EDGE = 20;

const tops = new WeakMap<NativeView, NativeView>();

/**
 * Of the screens that are on top, the innermost with a style decides the clock's colour (RNSScreen.mm,
 * `findChildVCForConfigAndTrait`).
 */
function drawClock(): void {
  if (system === 'android') return;
  const onTop = [...document.querySelectorAll('.screen')].filter(
    (element) => !element.closest('.covered, .inactive'),
  );
  const styles = onTop.map((element) => viewAt(element)?.props.statusBarStyle);
  colourClock(styles.findLast(Boolean) === 'light');
}

function showTop(stack: NativeView): void {
  const top = stack.children.findLast(({ props }) => props.activityState !== 0);
  for (const screen of stack.children) screen.element.classList.toggle('covered', screen !== top);
  drawClock();
  const before = tops.get(stack);
  if (!top || before === top) return;
  tops.set(stack, top);
  const tell = (leaving: string, coming: string) => {
    // It may have been removed.
    const old = before && findView(before.tag);
    if (old) send(old, leaving);
    send(top, coming);
  };
  // Nothing is seen of the slide. On both systems the old screen comes first
  // (`dispatchViewAnimationEvent` in ScreenFragment.kt).
  setTimeout(() => tell('topWillDisappear', 'topWillAppear'));
  setTimeout(() => {
    tell('topDisappear', 'topAppear');
    send(stack, 'topFinishTransitioning');
  }, SLIDE);
}

/** The top screen of the innermost stack that can go back. */
function leavable(): NativeView | undefined {
  if (system === 'android') return undefined;
  const stacks = [...document.querySelectorAll('.stack')].map((element) => viewAt(element));
  return stacks.findLast((each) => each && each.children.length > 1)?.children.at(-1);
}

/** iOS goes back by itself, unless the app wants to be asked (`viewDidDisappear` in RNSScreen.mm). */
const leave = (top: NativeView) =>
  send(top, top.props.preventNativeDismiss ? 'topNativeDismissCancelled' : 'topDismissed', {
    dismissCount: 1,
  });

// VoiceOver's gesture to go back, unless a window has taken it (modal.ts).
document.addEventListener('keydown', ({ key }) => {
  const top = key === 'Escape' ? leavable() : undefined;
  if (top) leave(top);
});

// The swipe from the edge.
document.addEventListener('pointerdown', ({ clientX, pointerId, target }) => {
  const isInWindow = (target as Element).closest('dialog');
  const top = clientX < EDGE && !isInWindow ? leavable() : undefined;
  if (!top || top.props.gestureEnabled === false) return;
  const end = (event: PointerEvent) => {
    if (event.pointerId !== pointerId || !event.isTrusted) return;
    for (const type of ['pointerup', 'pointercancel'] as const)
      document.removeEventListener(type, end);
    document.removeEventListener('pointermove', take);
    if (event.clientX > window.innerWidth / 2) leave(top);
  };
  // The app hears no more of the touch (`cancelTouchesInParent` in RNSScreenStack.mm).
  const take = (event: PointerEvent) => {
    if (event.pointerId === pointerId && event.clientX - clientX > EDGE / 2) startGesture();
  };
  document.addEventListener('pointermove', take);
  for (const type of ['pointerup', 'pointercancel'] as const) document.addEventListener(type, end);
});

const screen: ViewManager = {
  className: 'screen',
  draw: ({ element, props }) => {
    // The system takes the screens of other tabs out of the window.
    element.classList.toggle('inactive', props.activityState === 0);
    drawClock();
  },
};

export const screens: NativeLibrary = {
  views: {
    RNSScreenStack: { className: 'stack', arranged: showTop },
    RNSScreen: screen,
    RNSModalScreen: screen,
  },
};
