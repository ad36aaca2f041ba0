/**
 * Normalises a text for searching: case, spaces and a common misspelling of "jacket" don't matter.
 */
export const normalizeForSearch = (text = '') =>
  text.replace(/\s/g, '').replaceAll('자켓', '재킷').toLowerCase();

/** Whether a text contains every word of a search. */
export function matchesKeyword(text = '', keyword = ''): boolean {
  const shown = normalizeForSearch(text);
  return keyword.split(/\s+/).every((word) => shown.includes(normalizeForSearch(word)));
}
