/*
 * Fills the form from a stored address, decides whether it may be saved and builds the request
 * body. Missing fields become empty strings at the start, so the later steps can trim and measure
 * each field without checking for undefined.
 */
import { MIN_LENGTH_LOGIN_PHONE_NUMBER } from '@/foundation/config';
import { removeSpace } from '@/foundation/text';
import type { DeliveryAddressBody } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';

/** The form's initial values. Stored addresses may be incomplete. */
export const startAddress = ({
  zonecode = '',
  jibun_address = '',
  road_address = '',
  detailed_address = '',
  name = '',
  phone_number = '',
}: Partial<DeliveryAddressBody> = {}): DeliveryAddressBody => ({
  zonecode,
  jibun_address,
  road_address,
  detailed_address,
  name,
  phone_number,
});

/**
 * Without an original, completeness suffices; with one, something must also differ from it.
 */
export function canSaveAddress(
  address: DeliveryAddressBody,
  original?: Partial<DeliveryAddressBody>,
): boolean {
  const { name, phone_number, road_address, detailed_address } = address;
  // An empty zonecode or jibun_address doesn't block saving.
  const isWhole =
    [name, road_address, detailed_address].every((text) => removeSpace(text) !== '') &&
    phone_number.length >= MIN_LENGTH_LOGIN_PHONE_NUMBER;
  // The original gets the same defaults as the form, so a field it lacks compares as an empty
  // string.
  return isWhole && (!original || hasChanges(address, startAddress(original)));
}

export const addressBody = (address: DeliveryAddressBody): DeliveryAddressBody => ({
  ...address,
  detailed_address: address.detailed_address.trim(),
  name: address.name.trim(),
});

/** Fields that identify an address. */
const names = ['name', 'phone_number', 'road_address', 'detailed_address'] as const;

/**
 * Differences in zonecode or jibun_address alone are ignored.
 */
export const isSameAddress = (one: DeliveryAddressBody, other: DeliveryAddressBody): boolean =>
  names.every((key) => one[key] === other[key]);
