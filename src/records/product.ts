import type { ChatMessage } from './chat';
import type { DateTimeText, FollowStatus, Picture, UserSummary, Won } from './common';
import type { Brand, Category, ProductGrade } from './configuration';
import type { OrderStatus } from './order';
import type { Area, Place } from './place';
import type { Review } from './review';

/** 0 on sale, 1 reserved, 2 sold. */
export type TradeStatus = 0 | 1 | 2;

export type DeliveryFeeType = 'free' | 'individual' | 'combined';

/**
 * A product on sale. Lists leave out many fields and may give a single `image` in place of
 * `images`, so only the id is certain.
 */
export type ProductData = {
  id: number;
  title?: string;
  content?: string;
  price?: Won;
  /** What the seller once paid; the discount is worked out from it. */
  buy_price?: Won;
  /** Before the last change of the price. */
  previous_price?: Won;
  delivery_fee?: Won;
  delivery_fee_type?: DeliveryFeeType;
  stock?: number;
  status?: TradeStatus;
  is_deleted?: boolean;
  is_secure_payment?: boolean;
  video_link?: string;
  /** When it was listed or last pulled up. */
  registered_at?: DateTimeText;
  total_pull_up_count?: number;
  is_daily_pull_up_available?: boolean;
  is_like?: boolean;
  like_count?: number;
  view_count?: number;
  room_count?: number;
  is_pinned?: boolean;
  is_vendor?: boolean;
  grade?: ProductGrade;
  activity?: { id: number; name: string };
  /** Always one entry. */
  categories?: Category[];
  brand?: Brand;
  area?: Area;
  /** Where the trade takes place. */
  location?: Place;
  /** The cover first. */
  images?: Picture[];
  image?: Picture;
  image_url?: string;
  content_images?: Picture[];
  options?: ProductOption[];
  /** The latest order. */
  order?: { order_number: string; order_status: OrderStatus };
  /** The member for whom the seller marked it as reserved or sold. */
  under_reservations?: ReservingUser[];
  user?: ProductSeller;
  review?: Review;
  /** 1: a review can be written; 2: one was written. */
  review_status?: number;
};

export type ProductSeller = UserSummary & { vendor?: { level: number } };

type ReservingUser = UserSummary & {
  /** 0 none, 1 reserves, 2 bought. */
  reservation_status?: TradeStatus;
};

export type ProductOption = {
  id?: number;
  price?: Won;
  stock?: number;
  value?: string;
  is_stock_managed?: boolean;
  unit?: {
    id: number;
    title: string;
    symbol?: string;
    options?: { id: number; title: string; value?: string; stock?: number }[];
  };
  /** The chosen values, on products of orders and reviews. */
  unit_data?: OrderedUnit;
};

export type OrderedUnit = { title: string; options: { title: string }[] };

export type SellerData = UserSummary & {
  vendor?: { level: number };
  average_review_rating?: number;
  review_count?: number;
  product_count?: number;
  follower_count?: number;
  follow_status?: FollowStatus;
};

/** Someone who chatted about a product, offered when its seller picks the buyer. */
export type TradePartner = ReservingUser & { last_chat?: ChatMessage };

/** What a product is created or edited with. An edit without an optional field empties it. */
export type ProductUploadRequest = {
  is_secure_payment: boolean;
  area_id?: number;
  title: string;
  activity_id: number;
  /** Always one entry. */
  category_ids: number[];
  price: Won;
  grade_id: number;
  content: string;
  delivery_fee: Won;
  delivery_fee_type: DeliveryFeeType;
  image_ids: number[];
  stock: number;
  buy_price: Won;
  video_link: string;
  brand_id?: number;
  location?: Place;
  options?: ProductOption[];
  content_image_ids?: number[];
};

/** A category that fits a typed title. */
export type RecommendedCategory = Category & { activity: { id: number; name: string } };
