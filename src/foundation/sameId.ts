export type MaybeId = string | number | undefined;

/** Compares ids as text, because routes and push messages carry them as text. */
export function sameId(one: MaybeId, other: MaybeId): boolean {
  if (typeof one === 'number' && typeof other === 'number') return one === other;
  return one !== undefined && other !== undefined && String(one) === String(other);
}
