// Every event that the app reports. Names and parameters are the keys of years of statistics,
// including misspelt ones: renaming one would start its statistics from zero.

type Product = { product_id: number };
type Trade = Product & { price: number; seller_id: number };
type Cancellation = Trade & { buyer_id: number; reason: string; revenue_type: string };
type Review = Product & {
  rating: number;
  comment: string;
  type: 'seller' | 'buyer';
  title: string;
};
/** `room_id` is the crew chat's `id` here, not its `room_id`. */
type CrewRoom = { crew_id: number; room_id: number };
type BannerSeen = { type: 'top' | 'popup' | 'profile'; title: string };
type CommentKind = { type: 'comment' | 'recomment' };
type CommunityTab = { type: 'find' | 'crew' };
type None = undefined;

/** Ids are numbers. A title made from a post's text is its first ten letters. */
export type EventParams = {
  // Start and account.
  app_launch:
    | { first_app_launch: 'true' | 'false' }
    | { system: string }
    | { [key: CampaignKey]: string };
  onboarding: {
    type: 'mobile' | 'apple';
    process: 'signup_btn' | 'mobile' | 'mylocation' | 'activity' | 'policy';
  };
  signin: { type: 'mobile' | 'apple' };
  signup: { type: 'mobile' | 'apple' };
  signout: { reason: string };
  deferred_deeplink: { link: unknown };

  // Navigation.
  select_tab: { type: 'home' | 'store' | 'crew' | 'message' | 'profile' };
  click_messagelist: None;
  main_menu: None;
  click_upload: { type: 'home' | 'store' | 'community' };
  click_upload_option: { type: 'second' | 'feed' | 'crew' };
  click_banner: BannerSeen;
  imp_banner: BannerSeen;
  home_content_group: { type: string; content_id: number };
  search: {
    type:
      | 'query'
      | 'recent'
      | 'recent_view'
      | 'auto_completion'
      | 'popular'
      | 'quarel_rec'
      | 'popular_crew';
    query: string;
  };
  search_result_rec: Product & { title: string; activity_product: string };

  // Filters.
  filter_category: { place: string; content: string; activity_product: string };
  filter_location: {
    place: string;
    content: string;
    type: 'all' | 'current' | 'interest';
    location: string;
  };
  filter_condition: { place: string; status: 'all' | 'new' | 'used' | 'joined' | 'notjoined' };
  filter_goods_type: { type: string };
  sort: { palce: string; type: string };

  // Products and trade.
  pinned_product: Product;
  view_second: Product & {
    place: string;
    writer_id: number;
    nickname: string;
    title: string;
    activity_product: string;
  };
  view_second_module: Product & {
    place: 'similar_feed' | 'similar_product' | 'writer' | 'new_rec';
    title: string;
  };
  click_second_detail_rating: { type: 'seller' | 'buyer'; writer_id: number; rating: number };
  click_chat_second: Product & { room_id: number };
  cscenter_inquiry: (Product & { place: 'second_view' }) | { place: 'profile_setting' };
  reupload_second: Product & { title: string; price: number; place: string };
  selling_status: Product & {
    status: 'selling' | 'reserve' | 'sold';
    place: 'second_chat' | 'second_detail';
    buyer_id: number;
  };
  upload_second: Product & {
    title: string;
    photo_number: number;
    price: number;
    condition: string;
    video: string;
    location: string;
    activity_product: string;
    quantity: number;
    description_suggestion: 'apply' | 'cancel';
    retail_price?: number;
    brand_id?: number;
  };
  upload_second_info: {
    type:
      | 'image'
      | 'title'
      | 'description'
      | 'price'
      | 'buyPrice'
      | 'category'
      | 'youtube'
      | 'addtional';
  };
  /** Also sent for a deleted post, with the post's id in `product_id`. */
  delete_second: Product & { title: string; price: number; location: string };
  purchase_front: Trade;
  click_payment: Trade;
  payment_option: Product & { type: 'inperson' | 'parcel'; seller_id: number };
  complete_payment_front: Trade;
  revenue_front: Trade;
  request_cancel: Cancellation;
  approve_cancel: Cancellation;
  create_review: Review;
  edit_review: Review;
  add_delivery_address: { count: number };
  add_bank_acount: { count: number };

  // Chats.
  chat_second: { room_id: number; type: 'quick' | 'usual'; product_id?: number };
  chat_crew: { room_id: number; type: 'usual'; crew_id?: number };
  chat_second_more: Product & {
    type: 'chat_exit' | 'report' | 'account_block' | 'fraud_check' | 'delivery_service';
    room_id: number;
  };
  fraud_check: Product & { type: 'chat' | 'more' | 'guide'; room_id: number };

  // Community.
  top_tab: CommunityTab;
  open_map: CommunityTab;
  close_map: CommunityTab;
  scroll_feedlist: { feed_id: number };
  view_feed: {
    place: string;
    feed_id: number;
    writer_id: number;
    nickname: string;
    title: string;
    activity_product: string;
  };
  like_feed: { feed_id: number };
  pinned_feed: { feed_id: number };
  comment_feed: CommentKind & {
    feed_id: number;
    title: string;
    comment_id: number;
    image_id?: number;
  };
  like_comment_feed: CommentKind & { feed_id: number; comment_id: number };
  video_play: {
    place: 'feed' | 'crewfeed' | 'second';
    type: 'video' | 'youtube';
    video_id: number | string;
    content_id: number;
    title: string;
  };
  upload_feed: {
    type: 'feed' | 'record';
    feed_id: number;
    title: string;
    location: string;
    category: string;
    feed_location?: string;
  };

  // Crews.
  upload_crewfeed: {
    type: 'feed' | 'record';
    exposure: 'onlycrew' | 'public';
    crew_id: number;
    crewfeed_id: number;
    category: string;
  };
  upload_crew: { crew_id: number; title: string; activity: string; location: string };
  view_crew: {
    place: string;
    crew_id: number;
    activity: string;
    crew_title: string;
    type: 'visited' | 'joined';
  };
  join_crew: { crew_id: number; crew_title: string; place: 'crewmain' | 'crewchat' };
  agree_crew: { crew_id: number; crew_title: string };
  upload_crewchat: CrewRoom & { type: 'private' | 'public'; crewchat_title: string };
  welcome_message: CrewRoom;
  click_crewchat: CrewRoom & { crewchat_title: string };
  view_crewfeed: { crew_id: number; crewfeed_id: number; title: string; place: string };
  comment_crewfeed: CommentKind & {
    crew_id: number;
    feed_id: number;
    comment_id: number;
    image_id?: number;
  };
  like_comment_crewfeed: CommentKind & { crew_id: number; crewfeed_id: number };
  pintolist_crewfeed: { crew_id: number; feed_id: number };
  like_crewfeed: { crew_id: number; feed_id: number };
  pinned_crewfeed: { feed_id: number };
  view_crewchat: { crewchat_id: number; crewchat_title: string; place: string };
  crewchat_permission: CrewRoom & { type: 'only' | 'all'; private: 'true' | 'false' };
  delete_crew_chat: CrewRoom;
  view_pinned_message: CrewRoom;
  pinned_message: CrewRoom & { chat_id: number };

  // People.
  view_profile: { type: 'my' | 'your'; writer_id: number; writer_nickname: string };
  profile_tab: {
    type: 'my' | 'yours';
    tab: 'my' | 'store' | 'community' | 'activity';
    writer_id: number;
    writer_nickname: string;
  };
  click_profile_rating: { type: 'my' | 'yours'; writer_id: number; rating: number };
  profile_edit: None;
  enter_pinned_product: { type: string };
  follow: { place: string; target_id: number };
  add_keyword_alert: { keyword: string };
  delete_keyword_alert: { keyword: string };
  cta_add_keyword_alert: None;
  share: {
    place:
      | 'profile'
      | 'miniprofile'
      | 'second'
      | 'feed'
      | 'record'
      | 'crew'
      | 'crewchat'
      | 'record_image';
    writer_id?: number;
    contents_id: number;
  };
};

export type EventName = keyof EventParams;

/** Parameters of the marketing service's own messages. */
export type CampaignKey = `${string}onesignal${string}`;

/** User tags, by which marketing campaigns select their recipients. */
export type UserTag =
  | CampaignKey
  | 'nickname'
  | 'activity'
  | 'upload_second'
  | 'purchase'
  | 'pinned_feed'
  | 'signup'
  | 'filter'
  | 'click_upload'
  | 'click_upload_option'
  | 'click_banner'
  | 'pinned_product'
  | 'view_second'
  | 'view_feed'
  | 'view_crew'
  | 'join_crew'
  | 'click_payment'
  | 'purchase_front'
  | 'revenue_front'
  | 'upload_crewchat'
  | 'chat_second'
  | 'search';

/** Triggers of in-app messages. */
export type MessageTriggers = {
  app_launch: 'first_app_launch';
  click_banner: `${'top' | 'banner' | 'profile'},${string}`;
  filter: string;
  open_map: 'find' | 'crew';
  upload_second: string;
  view_second: string;
  view_feed: string;
  view_crew: string;
  join_crew: string;
  purchase_front: number;
  revenue_front: number;
  revenue_front_2: number;
  exit_upload: 'second' | 'feed' | 'crew';
  exit_view_second: string | undefined;
  exit_feed: string | undefined;
  exit_crewfeed: string | undefined;
  exit_crew: string | undefined;
};
