/** Only browsers create frames in advance. */
export const keepSpareFrame = (_isWanted: boolean): void => undefined;
