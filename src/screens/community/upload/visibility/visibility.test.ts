/*
 * Checks `isApplicable` with pairs of an opened and a newly chosen visibility, covering unchanged,
 * incomplete and really changed choices.
 */
import { expect, test } from 'vitest';
import { isApplicable, type Visibility } from './visibility';

const forAll: Visibility = { isCrewFeed: false, isPrivate: false };
/**
 * Leaving out the id builds a crew post whose crew is still unknown, which can't be applied.
 */
const inCrew = (id: number | undefined, isPrivate = false): Visibility => ({
  isCrewFeed: true,
  isPrivate,
  crewData: id === undefined ? undefined : { id },
});

// Rows hold name, opened, chosen and expected result; the call below passes chosen first.
test.each<[string, Visibility, Visibility, boolean]>([
  ['nothing changed', forAll, forAll, false],
  ['a crew post without a crew', forAll, inCrew(undefined), false],
  ['a members-only one without a crew', forAll, inCrew(undefined, true), false],
  ['a post for a crew', forAll, inCrew(1), true],
  ['the same crew post', inCrew(1), inCrew(1), false],
  ['for another crew', inCrew(1), inCrew(2), true],
  ['for the members alone', inCrew(1), inCrew(1, true), true],
  ['opened to all, but its crew is unknown', inCrew(undefined, true), inCrew(undefined), false],
  ['a crew post for everybody', inCrew(1), forAll, true],
])('%s', (_, opened, chosen, can) => expect(isApplicable(chosen, opened)).toBe(can));
