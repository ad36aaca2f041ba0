/*
 * Checks the untyped JSON of a message field by field and renames what it needs to the keys of a
 * delivery address.
 */
import { parseJSON } from '@/foundation/format/data';
import type { DeliveryAddressBody } from '@/records';

export type PostalAddress = Pick<
  DeliveryAddressBody,
  'zonecode' | 'jibun_address' | 'road_address'
>;

/** Parses the address posted by the search page; undefined for other messages. */
export function parsePostalMessage(text: string): PostalAddress | undefined {
  const answer = parseJSON(text);
  if (typeof answer !== 'object' || answer === null) return undefined;
  const { zonecode, roadAddress, jibunAddress, buildingName } = answer as Record<string, unknown>;
  const isText = (value: unknown) => typeof value === 'string';
  // One of the two addresses is enough, and the other becomes an empty string. An array passes the
  // object check above but ends here, as it has no zonecode.
  if (!isText(zonecode) || !(isText(roadAddress) || isText(jibunAddress))) return undefined;
  const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
  // Stays empty without a building name, which also keeps the parentheses out of the road address.
  const building = textOf(buildingName);
  return {
    zonecode: textOf(zonecode),
    jibun_address: textOf(jibunAddress),
    road_address: textOf(roadAddress) + (building && ` (${building})`),
  };
}
