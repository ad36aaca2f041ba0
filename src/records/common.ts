/** An ISO 8601 text such as "2024-03-01T09:30:00+09:00". */
export type DateTimeText = string;

/** Whole won. */
export type Won = number;

/** One page of a list; `next` is the whole address of the following page. */
export type CursorPage<Item> = {
  results: Item[];
  next?: string;
  total_count?: number;
};

/** Some responses wrap their record in `data`. */
export type Wrapped<Data> = { data: Data };

/** The body of an error response. */
export type ErrorBody = { code?: number };

export type Picture = { id?: number; url: string; width?: number; height?: number };

/** 0 neither follows, 1 I follow them, 2 they follow me, 3 both. */
export type FollowStatus = 0 | 1 | 2 | 3;

export type UserSummary = {
  id: number;
  nickname: string;
  image?: Picture;
};
