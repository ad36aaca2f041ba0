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

/** The text of a post, with the pictures and comments that fit it. */
export type PostText = {
  category: keyof typeof postCategories;
  /** May contain "{place}", and in records "{km}" and "{height}". */
  text: string;
  /** The post's pictures, the cover first. */
  pictures: PictureKind[];
  /** The range of a record's distance, in kilometres. */
  distance?: [least: number, most: number];
  /** Comments, each used once. The writer's reply follows after " > ". */
  comments: string[];
};

/** A topic, such as hiking, with its posts. */
export type Topic = {
  ground: Ground;
  /** The activities of the crews that write such posts. */
  activities: string[];
  /** The sport of its records, counted from 1. */
  sport?: number;
  /** Comments that fit all its records. */
  recordComments: string[];
  posts: PostText[];
};
