import type { DateTimeText, UserSummary } from './common';
import type { Media, MediaReference } from './media';
import type { Area } from './place';
import type { ProductData } from './product';

/** A review of a trade. Links and push messages carry only its id. */
export type Review = {
  id: number;
  /** 0.5 to 5, in halves; may come as a text. */
  rating?: number | string;
  content?: string;
  medias?: Media[];
  reviewer?: UserSummary & { area?: Partial<Area> };
  reviewee?: UserSummary;
  product?: ProductData;
  created_at?: DateTimeText;
};

export type ReviewBody = {
  rating: number;
  content: string;
  medias: MediaReference[];
  reviewee_id: number;
  order_number?: string;
  product_id: number;
};
