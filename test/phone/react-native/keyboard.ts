// The keyboard on the screen: it covers the foot of the screen while a text field has the focus.
import { emit } from '../engine';
import { insets, screenSize, system } from '../settings';
import { viewAt } from './views';

const panel = document.createElement('div');
panel.id = 'keyboard';
panel.hidden = true;
document.body.append(panel);

/** The height of the lowest phones. Journeys make the page lower to show what a keyboard leaves of it. */
const LOWEST = 568;

/** How much it covers, with the system's bar below it, on large phones and on small ones. */
function heightOfKeyboard(): number {
  const isLarge = screenSize().height > 700;
  return system === 'ios' ? (isLarge ? 336 : 253) : isLarge ? 300 : 240;
}

/** The text field that has the focus. */
function fieldInUse(): Element | undefined {
  const field = document.activeElement;
  return viewAt(field)?.manager.className === 'input' ? (field ?? undefined) : undefined;
}

/** Both systems close the keyboard when a window opens above its field. */
function isBelowWindow(field: Element): boolean {
  const top = document.querySelector('body > dialog:last-of-type');
  return Boolean(top && !top.contains(field));
}

let isOpen = false;
/** The field that has the focus without a keyboard, such as after Android's back button. */
let closedFor: Element | undefined;

/** Windows that have just opened. */
const newWindows = new WeakSet<Element>();
/** Milliseconds until Android gives a window the focus, without which it opens no keyboard. */
const WINDOW_FOCUS = 100;

/**
 * The app gives a field the focus, and asks for the keyboard (`requestFocusProgrammatically` in
 * ReactEditText.kt).
 */
export function focusField(field: HTMLElement): void {
  field.focus();
  const around = field.closest('dialog');
  closedFor = system === 'android' && around && newWindows.has(around) ? field : undefined;
  followFocus();
}

function update(): void {
  const field = fieldInUse();
  if (field !== closedFor) closedFor = undefined;
  const isCovered = Boolean(field && isBelowWindow(field));
  // Only iPhones open it again afterwards.
  if (isCovered && system === 'android') closedFor = field;
  const isPhone = screenSize().height >= LOWEST;
  const isWanted = isPhone && Boolean(field) && !closedFor && !isCovered;
  if (isWanted === isOpen) return;
  isOpen = isWanted;
  const covered = heightOfKeyboard();
  panel.hidden = !isOpen;
  panel.style.height = `${covered}px`;
  if (system === 'ios') tellIphone(covered);
  else tellAndroid(covered);
}

/**
 * Only tells what has happened, and leaves the system's bar out (`checkForKeyboardEvents` in
 * ReactRootView.java).
 */
function tellAndroid(covered: number): void {
  const { width, height } = screenSize();
  emit(isOpen ? 'keyboardDidShow' : 'keyboardDidHide', {
    duration: 0,
    easing: 'keyboard',
    endCoordinates: {
      screenX: 0,
      screenY: isOpen ? height - covered : height,
      width,
      height: isOpen ? covered - insets().bottom : 0,
    },
  });
}

function tellIphone(covered: number): void {
  const { width, height } = screenSize();
  const place = (isShown: boolean) => ({
    screenX: 0,
    screenY: isShown ? height - covered : height,
    width,
    height: covered,
  });
  const event = {
    duration: 250,
    easing: 'keyboard',
    isEventFromThisApp: true,
    startCoordinates: place(!isOpen),
    endCoordinates: place(isOpen),
  };
  const name = isOpen ? 'Show' : 'Hide';
  emit(`keyboardWill${name}`, event);
  makeRoom(isOpen ? height - covered : height);
  // Journeys needn't wait for the animation.
  setTimeout(() => emit(`keyboardDid${name}`, event));
}

/** Lists with `automaticallyAdjustKeyboardInsets` scroll their field above the keyboard. */
function makeRoom(top: number): void {
  for (const list of document.querySelectorAll<HTMLElement>('.scroll')) {
    if (!viewAt(list)?.props.automaticallyAdjustKeyboardInsets) continue;
    const covered = Math.max(0, list.getBoundingClientRect().bottom - top);
    list.style.borderBottom = covered ? `${covered}px solid transparent` : '';
    const field = fieldInUse();
    const hidden = field && list.contains(field) ? field.getBoundingClientRect().bottom - top : 0;
    if (hidden > 0) list.scrollTop += hidden;
  }
}

/** After the focus has moved on to another field, if it does. */
export const followFocus = () => void setTimeout(update);
document.addEventListener('focusin', followFocus);
document.addEventListener('focusout', followFocus);
window.addEventListener('resize', followFocus);
new MutationObserver((changes) => {
  for (const added of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
    if (!(added instanceof HTMLDialogElement)) continue;
    newWindows.add(added);
    setTimeout(() => newWindows.delete(added), WINDOW_FOCUS);
  }
  followFocus();
}).observe(document.body, { childList: true });
document.addEventListener('pointerup', ({ target }) => {
  if (target === closedFor) closedFor = undefined;
  followFocus();
});
// Android's back button first closes the keyboard.
document.addEventListener(
  'keydown',
  (event) => {
    if (event.key !== 'Escape' || !isOpen || system !== 'android') return;
    event.stopImmediatePropagation();
    closedFor = fieldInUse();
    update();
  },
  true,
);
