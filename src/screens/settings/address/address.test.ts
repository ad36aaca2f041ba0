/*
 * Exercises the address form's pure functions and the parser of messages from the search page. One
 * complete address, home, is the base: the table rows blank or shorten single fields of it, and it
 * doubles as the stored original when changes are looked for. The phone numbers fix the limit from
 * both sides, since ten digits must pass and nine must fail.
 */
import { expect, it } from 'vitest';
import type { DeliveryAddressBody } from '@/records';
import { testEachField } from '../../../../test/testEachField';
import { addressBody, canSaveAddress, startAddress } from './addressForm';
import { parsePostalMessage } from './postalMessage';

it('accepts only addresses from the search page', () => {
  const found = { zonecode: '04004', roadAddress: '망원로 36', jibunAddress: '망원동 22' };
  expect(parsePostalMessage(JSON.stringify({ ...found, buildingName: '한빛아파트' }))).toEqual({
    zonecode: '04004',
    road_address: '망원로 36 (한빛아파트)',
    jibun_address: '망원동 22',
  });
  expect(parsePostalMessage(JSON.stringify(found))?.road_address).toBe('망원로 36');
  // The last sample is a proper object, but its zonecode is a number, so the type check has to
  // reject it.
  const others = ['hello', '{}', 'null', '[]', '{"zonecode":1,"roadAddress":"망원로"}'];
  for (const text of others) expect(parsePostalMessage(text)).toBeUndefined();
});

const home = {
  zonecode: '04004',
  jibun_address: '망원동 22',
  road_address: '망원로 36',
  detailed_address: '1층',
  name: '김산들',
  phone_number: '0102345678',
};
testEachField<DeliveryAddressBody>({
  opened: startAddress(home),
  others: {
    zonecode: '04005',
    jibun_address: '망원동 23',
    road_address: '망원로 38',
    detailed_address: '2층',
    name: '김들',
    phone_number: '0108765432',
  },
  request: addressBody,
  hasChanged: (address) => canSaveAddress(address, home),
});

it.each<[string, Partial<DeliveryAddressBody>, boolean]>([
  ['whole', {}, true],
  ['a name of invisible characters', { name: ' \u3164\u200B' }, false],
  ['nine digits', { phone_number: '010234567' }, false],
  ['no address searched for', { road_address: '' }, false],
  ['no address detail', { detailed_address: ' ' }, false],
])('is complete or not: %s', (_, fields, isComplete) => {
  const address = { ...home, ...fields };
  expect(canSaveAddress(address)).toBe(isComplete);
  // Compared with itself an address has no changes, so even a complete one can't be saved.
  expect(canSaveAddress(address, address)).toBe(false);
  // A trailing space in the name counts as a change but fills no blank field, so completeness
  // alone decides here.
  expect(canSaveAddress({ ...address, name: `${address.name} ` }, address)).toBe(isComplete);
});

it('completes a stored address that lacks a field', () => {
  const stored = { id: 3, name: '김산들', road_address: '망원로 36', detailed_address: undefined };
  // The undefined detail has become an empty string, so adding the phone number isn't enough yet.
  const address = { ...startAddress(stored), phone_number: '0102345678' };
  expect(canSaveAddress(address, stored)).toBe(false);
  expect(canSaveAddress({ ...address, detailed_address: '1층' }, stored)).toBe(true);
});
