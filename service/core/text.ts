/** Letter case, spaces and the everyday spelling of a jacket make no difference to a search. */
export const plain = (text = '') =>
  text.replace(/\s/g, '').replaceAll('자켓', '재킷').toLowerCase();

/** Whether a text has every word that somebody looks for. */
export function holds(text = '', keyword = ''): boolean {
  const shown = plain(text);
  return keyword.split(/\s+/).every((word) => shown.includes(plain(word)));
}
