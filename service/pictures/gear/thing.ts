import type { Part } from '../solid';

/** Matching colours, chosen for each object by its number. */
export type Look = { main: string; accent: string; number: number };

export type GroundName = 'studio' | 'wood' | 'grass' | 'deck' | 'wall' | 'sand' | 'snow' | 'stone';

export type Thing = {
  build: (look: Look) => Part[];
  /** The backgrounds on which it can be photographed. */
  grounds: GroundName[];
  /** In degrees: how steeply the camera looks down, and how far the object is turned. */
  pitch?: number;
  turn?: number;
  /** Its packaging, if one of the photos shows it packed. */
  packed?: 'sack' | 'box';
};

export const DARK = '#2b2e33';
export const STEEL = '#b9c0c6';
export const WOOD = '#b98a58';
export const WHITE = '#f4f1ea';
