/** Hides an element that is out of sight from screen readers and the Tab key. */
export const inertWhen = (isUnseen: boolean) => ({ 'aria-hidden': isUnseen, inert: isUnseen });
