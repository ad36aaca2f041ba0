import type { Part } from '../solid';

/** Colours that go together, chosen anew for each thing. */
export type Look = { main: string; accent: string; number: number };

export type GroundName = 'studio' | 'wood' | 'grass' | 'deck' | 'wall' | 'sand' | 'snow' | 'stone';

export type Thing = {
  build: (look: Look) => Part[];
  /** Where such a thing is photographed. */
  grounds: GroundName[];
  /** Degrees from which the eye looks down, and around which the thing is turned. */
  pitch?: number;
  turn?: number;
  /** What it is kept or sent in, if one of the photos shows that. */
  packed?: 'sack' | 'box';
};

export const DARK = '#2b2e33';
export const STEEL = '#b9c0c6';
export const WOOD = '#b98a58';
export const WHITE = '#f4f1ea';
