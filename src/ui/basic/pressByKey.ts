import { type GestureResponderEvent, Platform } from 'react-native';

type Pressed = {
  onPress?: ((event: GestureResponderEvent) => void) | null;
  disabled?: boolean | null;
};

/** What is pressed by these keys in a browser. The toolkit leaves that to the browser, which doesn't know. */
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

/** To another radio or tab of the same group. It isn't chosen yet: that may close the sheet around it. */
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
  // By each of these keys the page would scroll.
  const step = steps[event.key];
  if (step && focusBeside(control, step)) event.preventDefault();
  if (!keyRoles[event.key]?.includes(control.getAttribute('role'))) return;
  event.preventDefault();
  // Whatever the control stands in would take it for a long press if the key came up elsewhere.
  event.stopPropagation();
  if (!event.repeat && !disabled) onPress?.(event as unknown as GestureResponderEvent);
}

/** Properties of a control that browsers don't press by themselves. */
export const pressByKey = (props: Pressed) =>
  Platform.OS === 'web' && { onKeyDown: (event: KeyboardEvent) => press(event, props) };
