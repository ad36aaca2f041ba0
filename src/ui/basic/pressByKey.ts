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

function press(event: KeyboardEvent, { onPress, disabled }: Pressed) {
  const control = event.currentTarget as Element;
  const isMeant = keyRoles[event.key]?.includes(control.getAttribute('role'));
  if (event.target !== control || !isMeant) return;
  // The space bar would scroll.
  event.preventDefault();
  // Whatever the control stands in would take it for a long press if the key came up elsewhere.
  event.stopPropagation();
  if (!event.repeat && !disabled) onPress?.(event as unknown as GestureResponderEvent);
}

/** Properties of a control that browsers don't press by themselves. */
export const pressByKey = (props: Pressed) =>
  Platform.OS === 'web' && { onKeyDown: (event: KeyboardEvent) => press(event, props) };
