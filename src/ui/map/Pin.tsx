import { colors } from '@/foundation/colors';
import { Icon } from '../basic/Icon';

export const PIN_SIZE = 40;
export const CHOSEN_PIN_SIZE = 48;
/** Position of the pin's tip, as a fraction of the drawing's height. */
export const PIN_FOOT = 21 / 24;

/** A pin whose tip points to the place. */
export function Pin({ isChosen = false }: { isChosen?: boolean }) {
  return (
    <Icon
      name="placeFilled"
      size={isChosen ? CHOSEN_PIN_SIZE : PIN_SIZE}
      color={isChosen ? colors.$black : colors.$sunrise_orange_50}
      hasShadow
    />
  );
}
