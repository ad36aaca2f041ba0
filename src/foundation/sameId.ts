export type MaybeId = string | number | undefined;

/** Routes and pushes bring ids as texts. */
export function sameId(one: MaybeId, other: MaybeId): boolean {
  if (typeof one === 'number' && typeof other === 'number') return one === other;
  return one !== undefined && other !== undefined && String(one) === String(other);
}
