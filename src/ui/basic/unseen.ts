/** For what is out of sight: neither screen readers nor the Tab key of a browser come there. */
export const unseen = (isUnseen: boolean) => ({ 'aria-hidden': isUnseen, inert: isUnseen });
