import type { DateTimeText, Picture } from './common';

export type Category = {
  id: number;
  name: string;
  /** Ids of the option units that products of this category may carry. */
  units?: number[];
  is_brand_used?: boolean;
};

export type Activity = {
  id: number;
  name: string;
  image?: Picture;
  /** Shown where activities are listed, but not offered in pickers and forms. */
  list_only?: boolean;
  categories?: Category[];
};

export type ActivityMetric =
  'moving_time' | 'distance' | 'elevation' | 'speed' | 'pace_per_1km' | 'pace_per_100m';

export type SportType = {
  id: number;
  name: string;
  image?: Picture;
  /** What a record of this sport shows, in this order; `metrics_for_list` on cards. */
  metrics: ActivityMetric[];
  metrics_for_list: ActivityMetric[];
};

/** A category of posts; those with `is_activity_stats` carry an activity record. */
export type FeedCategory = { id: number; name: string; is_activity_stats: boolean };

export type ProductGrade = { id: number; name: string };
export type QuickMessage = { id: number; message: string };
export type ReportReason = { id: number; content: string };
export type WithdrawalReason = ReportReason & { is_need_description?: boolean };

/** A payment method, a card company or a bank. */
export type CodeName = { code: string; name: string };
export type CancelReason = { id: number; name: string };

/** The lists that pickers, filters, forms, reports and payment screens show. */
export type AppConfig = {
  activities?: Activity[];
  product_grades?: ProductGrade[];
  quick_message_group?: { product_inquiries?: QuickMessage[] };
  template_group?: {
    withdrawal_reasons?: WithdrawalReason[];
    product_reports?: ReportReason[];
    user_reports?: ReportReason[];
    board_reports?: ReportReason[];
    board_comment_reports?: ReportReason[];
  };
  board_categories?: FeedCategory[];
  sport_types?: SportType[];
  payment_group?: {
    methods?: { aos?: CodeName[]; ios?: CodeName[] };
    cards?: CodeName[];
    /** Months; 1 or less is paid at once. */
    card_quotas?: number[];
    banks?: CodeName[];
    vbanks?: CodeName[];
    cancel_reasons?: { seller?: CancelReason[]; buyer?: CancelReason[] };
  };
};

export type AppRelease = { version: string; build: number };

/** The remote switches and limits, once their texts are parsed. */
export type RemoteConfig = {
  isRemoteConfigOn: boolean;
  isServiceOn: boolean;
  newestAppVersion?: AppRelease;
  minimumAppVersion?: AppRelease;
  /** Build numbers joined by ",". */
  blockAppBuild: string;
  /** Kilometres. */
  locationDistance: number;
  crewLocationDistance: number;
  /** JPEG quality in percent by file size, and video Mbit/s by resolution. */
  uploadImageQuality?: Record<string, number>;
  uploadVideoQuality?: Record<string, number>;
  // A/B tests: 0 or 1 selects a variant.
  /** 1: a bright sign-in screen, and the community reopens with its map if that was shown last. */
  abTestType: number;
  /** 1: new members choose an activity, and the app then opens with its products. */
  abTestTypeActivity: number;
  /** 1: products are sorted by recommendation unless the user chooses otherwise. */
  abTestTypeFilter: number;
  /** 0: the form for a product asks for brand and options. */
  abTestTypeUploadOption: number;
  config?: unknown;
};

export type Brand = {
  id: number;
  name: string;
  product_count?: number;
  vendor_product_count?: number;
};

/** An option that products may carry, such as a size. */
export type ProductUnit = {
  id: number;
  title: string;
  symbol?: string;
  /** 1: the seller types the value; 2: picks it from `options`. */
  input_type: number;
  /** Of a typed value: 1 text, 2 whole number, 3 decimal number. */
  data_type?: number;
  options?: { id: number; title: string }[];
};

export type Banner = {
  id: number;
  title?: string;
  content?: string;
  /** Empty when a tap does nothing. */
  weblink?: string;
  image?: Picture;
};

export type HomeModuleType =
  | 'boards'
  | 'recent_viewed_products'
  | 'products_related_to_recent_viewed_products'
  | 'popular_products'
  | 'products'
  | 'products_by_activity'
  | 'crews'
  | 'crews_by_activity';

/** A section of the home. Types that this app doesn't know yet are left out of it. */
export type HomeModule = {
  index: number;
  type: HomeModuleType | (string & {});
  title?: string;
  /** How many items the section loads, and how many of its tiles make a page. */
  max_limit?: number;
  per_slide?: number;
  activity?: { id: number };
};

type ProductDetailModuleType =
  'related_boards' | 'related_products' | 'related_vendor_products' | 'seller_products';

/** A section at the foot of a product's page. */
export type ProductDetailModule = {
  type: ProductDetailModuleType | (string & {});
  title?: string;
  per_slide?: number;
};

export type Notice = { id: number; title: string; created_at: DateTimeText };
