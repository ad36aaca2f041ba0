// Stacks of screens. Only the top one is seen.
import type { NativeLibrary, ViewManager } from '../library';
import { findView, type NativeView, send } from '../react-native/views';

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

const screen: ViewManager = {
  // The system takes the screens of other tabs out of the window.
  draw: ({ element, props }) => element.classList.toggle('inactive', props.activityState === 0),
};

export const screens: NativeLibrary = {
  views: {
    RNSScreenStack: { arranged: showTop },
    RNSScreen: screen,
    RNSModalScreen: screen,
  },
};
