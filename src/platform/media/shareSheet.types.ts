/** "copied": without a share sheet, the text was copied to the clipboard. */
export type ShareAnswer = 'shared' | 'dismissed' | 'copied';
