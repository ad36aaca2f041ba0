import type { PictureKind } from '../../../pictures/draw';
import type { Ground } from '../places';

/** The categories of posts, in the order of the filter. */
export const postCategories = {
  record: '활동기록',
  daily: '일상',
  place: '장소 추천',
  gear: '장비 이야기',
  question: '질문',
};

export type Tale = {
  about: keyof typeof postCategories;
  /** With "{place}", and in records "{km}" and "{height}". */
  text: string;
  /** What its pictures show, the most telling first. */
  shows: PictureKind[];
  /** Kilometres of a record, from and to. */
  far?: [least: number, most: number];
  /** What others say to it, each once; behind ">" stands what the writer answers. */
  talk: string[];
};

export type Story = {
  ground: Ground;
  /** Crews of these write it. */
  activities: string[];
  /** Counted from 1; records are of this one. */
  sport?: number;
  /** What fits all its records. */
  cheers: string[];
  tales: Tale[];
};
