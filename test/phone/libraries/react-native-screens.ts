// Stacks of screens. Only the top one is seen.
import type { NativeLibrary, ViewManager } from '../library';
import '../react-native/modal';
import { findView, type NativeView, send, viewAt } from '../react-native/views';
import { system } from '../settings';

const tops = new WeakMap<NativeView, NativeView>();

function showTop(stack: NativeView): void {
  const top = stack.children.findLast(({ props }) => props.activityState !== 0);
  for (const screen of stack.children) screen.element.classList.toggle('covered', screen !== top);
  const before = tops.get(stack);
  if (!top || before === top) return;
  tops.set(stack, top);
  const old = before && findView(before.tag);
  // Screens come without an animation, but tell the same.
  setTimeout(() => {
    if (old) send(old, 'topWillDisappear');
    send(top, 'topWillAppear');
    if (old) send(old, 'topDisappear');
    send(top, 'topAppear');
    send(stack, 'topFinishTransitioning');
  }, 20);
}

// VoiceOver's gesture to go back, unless a window has taken it (modal.ts).
document.addEventListener('keydown', ({ key }) => {
  if (key !== 'Escape' || system === 'android') return;
  const stacks = [...document.querySelectorAll('.stack')].map((element) => viewAt(element));
  const stack = stacks.findLast((each) => each && each.children.length > 1);
  const top = stack?.children.at(-1);
  if (top) send(top, 'topDismissed', { dismissCount: 1 });
});

const screen: ViewManager = {
  // The system takes the screens of other tabs out of the window.
  draw: ({ element, props }) => element.classList.toggle('inactive', props.activityState === 0),
};

export const screens: NativeLibrary = {
  views: {
    RNSScreenStack: { className: 'stack', arranged: showTop },
    RNSScreen: screen,
    RNSModalScreen: screen,
  },
};
