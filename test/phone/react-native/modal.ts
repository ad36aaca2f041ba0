// Windows (`Modal`).
import { emit } from '../engine';
import type { NativeLibrary } from '../library';
import { screenSize, system } from '../settings';
import { type NativeView, send } from './views';

/** Those that are open, the newest last. */
const open = new Set<NativeView>();
export const hasWindow = () => open.size > 0;

// Android's back button, and VoiceOver's gesture to close a window.
document.addEventListener('keydown', ({ key }) => {
  if (key !== 'Escape') return;
  const top = [...open].at(-1);
  if (top) send(top, 'topRequestClose');
  else if (system === 'android') emit('hardwareBackPress');
});

export const modal: NativeLibrary = {
  views: {
    RCTModalHostView: {
      className: 'layer',
      create: () => {
        const dialog = document.createElement('dialog');
        dialog.setAttribute('open', '');
        return dialog;
      },
      layout: () => ({ position: 'absolute', left: 0, top: 0, ...screenSize() }),
      draw: (view) => {
        const { element, props, frame } = view;
        element.setAttribute('role', 'dialog');
        if (props.visible !== false) {
          if (frame && !element.isConnected) document.body.append(element);
          return;
        }
        if (!open.delete(view)) return;
        element.remove();
        // iPhones tell when a window has closed; only then does the app remove it.
        if (system === 'ios') setTimeout(() => send(view, 'topDismiss'));
      },
      appeared: (view) => send(view, 'topShow'),
      placed: (view) => {
        if (view.props.visible === false) return;
        open.add(view);
        if (!view.element.isConnected) document.body.append(view.element);
      },
      removed: (view) => open.delete(view),
    },
  },
};
