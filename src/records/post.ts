import type { DateTimeText, Picture, UserSummary } from './common';
import type { CrewData } from './crew';
import type { Media, MediaReference } from './media';
import type { Area, Place } from './place';

/** The record of one activity: km, m, seconds, km/h, and seconds per distance. */
export type ActivityStats = {
  sport_type_id: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
  distance?: number;
  elevation?: number;
  moving_time?: number;
  speed?: number;
  pace_per_1km?: number;
  pace_per_100m?: number;
};

/**
 * A post of the community (`type` 1) or of a crew (`type` 2). In lists that mix both, a crew post
 * is known by its `crew_board_id`; in its crew's own lists that number is its `id`.
 */
export type FeedData = {
  id: number;
  type?: number;
  crew?: Partial<CrewData>;
  crew_board_id?: number;
  category?: { id: number; name: string };
  /** Only older posts have one. */
  title?: string;
  content?: string;
  /** The cover first. */
  medias?: Media[];
  image?: Picture;
  images?: Picture[];
  video_link?: string;
  location?: Place;
  area?: Area;
  /** A crew post that only members see. */
  is_private?: boolean;
  is_pinned?: boolean;
  writer?: UserSummary;
  is_writer?: boolean;
  created_at?: DateTimeText;
  is_like?: boolean;
  like_count?: number;
  comment_count?: number;
  view_count?: number;
  /** Bookmarked. */
  is_interest?: boolean;
  activity_stats?: ActivityStats;
  /** Only on a post that was requested by its id, not in lists. */
  activity_stats_count_of_week?: number;
};

export type PostBody = {
  category_id: number;
  content: string;
  medias: MediaReference[];
  video_link: string;
  area_id: number;
  is_private?: boolean;
  location?: Place;
  activity_stats?: ActivityStats;
};

/** A post on the community map. */
export type FeedLocation = { board_id: number; latitude?: number; longitude?: number };

/** A comment, or a reply to one: replies go one level deep. */
export type Comment = {
  id: number;
  parent_id?: number;
  writer?: UserSummary;
  content?: string;
  created_at?: DateTimeText;
  medias?: Media[];
  is_like?: boolean;
  like_count?: number;
  reply_count?: number;
  mention_users?: UserSummary[];
  is_writer?: boolean;
};

export type CommentBody = {
  content: string;
  parent_id?: number;
  mention_user_ids?: number[];
  medias?: MediaReference[];
};
