/** Phones make a web view only where it is shown. */
export const keepSpareFrame = (_isWanted: boolean): void => undefined;
