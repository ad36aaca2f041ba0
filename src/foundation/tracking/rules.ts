import type { EventName, EventParams } from './events';

export type EventCategory = '' | 'acqusition' | 'banner';

/** The attribution service's token for each event that it counts. */
export const attributionTokens = {
  app_launch: 'bq9rmo',
  signin: 'jd6pma',
  signup: 'ge8wnu',
  follow: 'xe4gth',
  share: 'gp5wle',
  click_upload: 'ki5tew',
  search: 'qm4tra',
  upload_second: 'cy7mpk',
  reupload_second: 'tq5dya',
  upload_feed: 'rv8hyn',
  upload_crewfeed: 'tx3dko',
  upload_crew: 'lu2xes',
  view_second: 'ws9bep',
  click_chat_second: 'vj6nao',
  chat_second: 'ud3hqc',
  chat_crew: 'ob8rfx',
  click_payment: 'wo1tlz',
  purchase_front: 'hw2nzu',
  complete_payment_front: 'zr2omv',
  revenue_front: 'fy2bqs',
  create_review: 'ha3ruo',
  view_feed: 'mz4vhd',
  view_crewfeed: 'nk7cie',
  view_crew: 'pi9ksw',
} as const satisfies { [Name in EventName]?: string };

export type AttributionToken = (typeof attributionTokens)[keyof typeof attributionTokens];

/** Parameters for the social ads, where they differ from the event's own. */
export type AdsParams = {
  content_ids?: number[];
  content_category?: 'second';
  content_name?: string;
};

type Rule<Params> = {
  category?: EventCategory;
  /**
   * Which services get the event; without it, the general analytics, the product analytics and the
   * social ads.
   */
  reach?: 'analytics' | 'analyticsAndAds';
  adsParams?: (params: Params) => AdsParams;
  /** Whether this event counts for the attribution; without it, always. */
  isAttributed?: (params: Params) => boolean;
  revenue?: (params: Params) => number;
};

const product = ({ product_id }: { product_id: number }): AdsParams => ({
  content_ids: [product_id],
  content_category: 'second',
});
const crew = ({ crew_id }: { crew_id: number }): AdsParams => ({ content_ids: [crew_id] });

/** Exceptions: all other events go to every service unchanged. */
export const eventRules: { readonly [Name in EventName]?: Rule<EventParams[Name]> } = {
  app_launch: { category: 'acqusition' },
  onboarding: { category: 'acqusition' },
  signup: { category: 'acqusition', adsParams: ({ type }) => ({ content_name: type }) },
  signout: { category: 'acqusition' },
  deferred_deeplink: { reach: 'analytics' },
  click_banner: { category: 'banner' },
  imp_banner: { reach: 'analyticsAndAds' },
  view_second: { adsParams: product },
  upload_second: { adsParams: product },
  selling_status: { reach: 'analyticsAndAds' },
  purchase_front: { reach: 'analyticsAndAds' },
  complete_payment_front: { reach: 'analyticsAndAds' },
  revenue_front: { reach: 'analyticsAndAds', revenue: ({ price }) => price },
  chat_second: { isAttributed: ({ type }) => type === 'usual' },
  upload_crew: { adsParams: crew },
  view_crew: { adsParams: crew },
  join_crew: { adsParams: crew },
  upload_crewchat: { adsParams: ({ room_id }) => ({ content_ids: [room_id] }) },
};
