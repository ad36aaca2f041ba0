import { type GestureResponderEvent, Platform } from 'react-native';

type Pressed = {
  onPress?: ((event: GestureResponderEvent) => void) | null;
  disabled?: boolean | null;
};

/**
 * The keys that press each role in browsers. react-native-web relies on the browser, which doesn't
 * support these roles.
 */
const keyRoles: Readonly<Record<string, readonly (string | null)[]>> = {
  Enter: ['link'],
  ' ': ['checkbox', 'radio', 'switch', 'tab'],
};

const steps: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
};

/**
 * Moves the focus to the next radio button or tab of the group, without selecting it: that could
 * close the surrounding sheet.
 */
function focusBeside(control: HTMLElement, step: number): boolean {
  const group = control.closest('[role=radiogroup], [role=tablist]');
  const alike = group?.querySelectorAll<HTMLElement>(`[role=${control.getAttribute('role')}]`);
  const all = [...(alike ?? [])];
  const next = all[all.indexOf(control) + step];
  next?.focus();
  return next !== undefined;
}

function press(event: KeyboardEvent, { onPress, disabled }: Pressed) {
  const control = event.currentTarget as HTMLElement;
  if (event.target !== control) return;
  // Otherwise the page would scroll.
  const step = steps[event.key];
  if (step && focusBeside(control, step)) event.preventDefault();
  if (!keyRoles[event.key]?.includes(control.getAttribute('role'))) return;
  event.preventDefault();
  // If the focus moves before the key is released, the surrounding control would see a long press.
  event.stopPropagation();
  if (!event.repeat && !disabled) onPress?.(event as unknown as GestureResponderEvent);
}

/** Keyboard handlers for controls that browsers don't press by themselves. */
export const pressByKey = (props: Pressed) =>
  Platform.OS === 'web' && { onKeyDown: (event: KeyboardEvent) => press(event, props) };
