/*
 * Joins the category tables into one lookup from name to thing.
 */
import { bikes } from './bikes';
import { climbing } from './climbing';
import { clothes } from './clothes';
import { fishing } from './fishing';
import { furniture } from './furniture';
import { kitchen } from './kitchen';
import { shoes } from './shoes';
import { snow } from './snow';
import { tents } from './tents';
import type { Thing } from './thing';
import { trail } from './trail';
import { water } from './water';
import { wrist } from './wrist';

/**
 * A name used in two tables is silently taken from the later spread, so names must be unique.
 */
export const gear = {
  ...tents,
  ...furniture,
  ...kitchen,
  ...trail,
  ...shoes,
  ...clothes,
  ...bikes,
  ...wrist,
  ...fishing,
  ...climbing,
  ...water,
  ...snow,
} satisfies Record<string, Thing>;
/**
 * Stays a union of exact names because `satisfies` keeps the keys.
 */
export type GearName = keyof typeof gear;
