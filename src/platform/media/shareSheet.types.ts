/** "copied": there is no share sheet, and the text went to the clipboard. */
export type ShareAnswer = 'shared' | 'dismissed' | 'copied';
