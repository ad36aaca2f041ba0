// Windows (`Modal`).
import { emit } from '../engine';
import type { NativeLibrary } from '../library';
import { screenSize, system } from '../settings';
import { app, type Controller, dismiss, present } from './presentation';
import { aroundChanges, type NativeView, send } from './views';

type Window = Controller & { isPresented?: boolean };

const windows = new Map<NativeView, Window>();
/** Those that are open, the newest last. */
const open = new Set<NativeView>();

function show(view: NativeView): void {
  open.add(view);
  if (!view.element.isConnected) document.body.append(view.element);
}
function hide(view: NativeView): void {
  open.delete(view);
  view.element.remove();
}

const hearsEscape = (view: NativeView): NativeView | undefined =>
  view.props.onAccessibilityEscape
    ? view
    : view.children.map(hearsEscape).find((child) => child !== undefined);

// Escape is Android's back button, and VoiceOver's gesture to go back on iPhones. There a window hears
// of the gesture only by `onAccessibilityEscape` (`accessibilityPerformEscape` in
// RCTViewComponentView.mm).
document.addEventListener('keydown', (event) => {
  if (event.key !== 'Escape') return;
  const top = [...open].at(-1);
  if (top) event.stopImmediatePropagation();
  if (system === 'ios') {
    const heard = top && hearsEscape(top);
    if (heard) send(heard, 'topAccessibilityEscape');
  } else if (top) send(top, 'topRequestClose');
  else emit('hardwareBackPress');
});

/** What presents a window on iPhones. Nothing does within a covered screen. */
function presenterOf(view: NativeView): Controller | undefined {
  for (let up = view.parent; up; up = up.parent) {
    const around = windows.get(up);
    if (around) return around.below && around;
    if (/\b(covered|inactive)\b/.test(up.element.getAttribute('class') ?? '')) return undefined;
  }
  return app;
}

/**
 * Each window tries only once to be presented (`ensurePresentedOnlyIfNeeded` in
 * RCTModalHostViewComponentView.mm).
 */
function updateWindows(): void {
  for (const [view, window] of windows) {
    const isWanted = view.props.visible !== false;
    const presenter = presenterOf(view);
    if (isWanted && !window.isPresented && presenter) {
      window.isPresented = true;
      if (present(window, presenter)) show(view);
    } else if (!isWanted && window.isPresented) {
      window.isPresented = false;
      dismiss(window);
    }
  }
}
if (system === 'ios') aroundChanges(() => updateWindows);

/** A window that presents a sheet of the system stays, empty and above everything else. */
function removeWindow(view: NativeView): void {
  const window = windows.get(view);
  windows.delete(view);
  if (!window?.isPresented) return;
  dismiss(window);
  if (!window.below) return;
  view.element.replaceChildren();
  document.body.append(view.element);
}

const shared = {
  className: 'layer',
  create: () => {
    const dialog = document.createElement('dialog');
    dialog.setAttribute('open', '');
    dialog.setAttribute('role', 'dialog');
    return dialog;
  },
  layout: () => ({ position: 'absolute', left: 0, top: 0, ...screenSize() }),
};

export const modal: NativeLibrary = {
  views: {
    RCTModalHostView:
      system === 'ios'
        ? {
            ...shared,
            draw: (view) => {
              if (windows.has(view)) return;
              windows.set(view, {
                shown: () => send(view, 'topShow'),
                gone: () => {
                  hide(view);
                  send(view, 'topDismiss');
                },
              });
            },
            removed: removeWindow,
          }
        : {
            ...shared,
            draw: (view) => {
              if (view.props.visible === false) hide(view);
              else if (view.frame) show(view);
            },
            appeared: (view) => send(view, 'topShow'),
            placed: (view) => {
              if (view.props.visible !== false) show(view);
            },
            removed: (view) => open.delete(view),
          },
  },
};
