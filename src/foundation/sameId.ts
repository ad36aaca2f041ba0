export type MaybeId = string | number | null | undefined;

/** Routes and pushes bring ids as texts. */
export function sameId(one: MaybeId, other: MaybeId): boolean {
  if (typeof one === 'number' && typeof other === 'number') return one === other;
  return one != null && other != null && String(one) === String(other);
}
