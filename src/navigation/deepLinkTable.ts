import { toNumber } from '@/foundation/format/number';
import {
  SCREEN_COMMUNITY,
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_MESSAGE,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_MODAL_CREW_UPLOAD,
  SCREEN_MODAL_FEED_UPLOAD,
  SCREEN_MODAL_PRODUCT_UPLOAD,
  SCREEN_MODAL_PROFILE_EDIT,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PROFILE,
  SCREEN_SEARCH,
  SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
  SCREEN_SETTING_NOTICE_DETAIL,
  SCREEN_SETTING_NOTIFICATION,
} from '@/foundation/routes';
import type { DeepLink } from './deepLink';
import type { DeepLinkRoute } from './deepLinkRoute';

/**
 * A link to a crew's chat contains the chat's id, but the screen needs the room's, which only the
 * service knows.
 */
export type CrewChatTarget = { roomType: string; crewId: number; crewChatId: number };

type Row = (link: DeepLink) => DeepLinkRoute | CrewChatTarget | undefined;

/** Where a link leads; undefined if its key is unknown or its id is invalid. */
export function deepLinkTarget(link: DeepLink): ReturnType<Row> {
  return Object.hasOwn(rows, link.key) ? rows[link.key]?.(link) : undefined;
}

function categories({ query }: DeepLink): number[] | undefined {
  const list = (query.category ?? '').split(',').map((id) => toNumber(id));
  const numbers = list.filter((id) => id !== undefined);
  return numbers.length > 0 ? numbers : undefined;
}

/**
 * For links to a single record. Without an id the screen opens all the same, and reports that there
 * is no such record.
 */
function byId(toRoute: (id: number, link: DeepLink) => DeepLinkRoute): Row {
  return (link) => {
    const id = toNumber(link.id || '0');
    return id === undefined ? undefined : toRoute(id, link);
  };
}

const posts: Row = (link) => {
  const list = categories(link);
  return {
    screen: SCREEN_COMMUNITY,
    navigateParams: {
      tabIndex: 0,
      feedActivityId: list?.[0],
      feedCategoryIdList: list,
      isVisibleMapView: link.key === 'feedmap' || undefined,
    },
  };
};

const post = byId((id, { first, ownerId }) =>
  first === 'crew'
    ? {
        screen: SCREEN_CREW_FEED_DETAIL,
        navigateParams: { crewId: toNumber(ownerId) ?? -1, crewFeedId: id },
      }
    : { screen: SCREEN_FEED_DETAIL, navigateParams: { feedId: id } },
);

const crews: Row = ({ key, query }) => {
  const activity = toNumber(query.activity);
  return {
    screen: SCREEN_COMMUNITY,
    navigateParams: {
      tabIndex: 1,
      crewActivityId: activity,
      crewCategoryIdList: activity === undefined ? undefined : [activity],
      isVisibleMapView: key === 'crewmap' || undefined,
    },
  };
};

const chat: Row = ({ key, id, first, ownerId, query }) => {
  const roomType = first === 'crew' ? 'crew' : query.room_type || 'store';
  const crewId = toNumber(ownerId || query.crew_id);
  // A link to a trade's chat contains the room's id.
  if (key === 'message' && roomType === 'store' && id && crewId === undefined) {
    if (toNumber(id) === undefined) return undefined;
    return { screen: SCREEN_MESSAGE_DETAIL_PRODUCT, navigateParams: { roomId: id, roomType } };
  }
  // With a missing id the request fails, and the user gets an error message.
  return { roomType, crewId: crewId ?? -1, crewChatId: toNumber(id || query.crewchat_id) ?? -1 };
};

const ownProfile = ({ query }: DeepLink) =>
  ({
    screen: SCREEN_MY_PROFILE,
    navigateParams: { deepLinkType: query.type || undefined },
  }) as const;

const profile = byId((profileId, { query }) => ({
  screen: SCREEN_PROFILE,
  navigateParams: { profileId, deepLinkType: query.type || undefined },
}));

const notice = byId((noticeId) => ({
  screen: SCREEN_SETTING_NOTICE_DETAIL,
  navigateParams: { noticeId },
}));

const searchTabs = ['all', 'store', 'crew', 'feed', 'account'];

function upload(
  screen:
    | typeof SCREEN_MODAL_PRODUCT_UPLOAD
    | typeof SCREEN_MODAL_CREW_UPLOAD
    | typeof SCREEN_MODAL_FEED_UPLOAD,
): Row {
  return (link) => ({
    screen,
    navigateParams: {
      activityId: toNumber(link.query.activity) ?? -1,
      categoryId: categories(link)?.[0],
    },
    // An empty form must not cover one that the user is filling in.
    staysWhen: 'open',
  });
}

const rows: Record<string, Row> = {
  secondlist: (link) => {
    const { type, activity } = link.query;
    return {
      screen: SCREEN_PRODUCT,
      navigateParams: {
        productBrand: type === 'brand' || type === 'second' ? type : undefined,
        activityId: toNumber(activity),
        categoryIdList: categories(link),
      },
    };
  },
  goods: byId((productId) => ({ screen: SCREEN_PRODUCT_DETAIL, navigateParams: { productId } })),

  feedlist: posts,
  feedmap: posts,
  feed: post,
  crewfeed: post,

  crewlist: crews,
  crewmap: crews,
  crew: byId((crewId, { query }) => ({
    screen: SCREEN_CREW_DETAIL,
    navigateParams: { crewId, isUploadCrewchat: Boolean(query.is_uploadcrewchat) },
  })),

  messengerlist: () => ({ screen: SCREEN_MESSAGE }),
  message: chat,
  crewchat: chat,

  profile: (link) => (link.id ? profile(link) : ownProfile(link)),
  myprofile: (link) => ({ ...ownProfile(link), staysWhen: 'onTop' }),

  search: ({ id, query: { type } }) => ({
    screen: SCREEN_SEARCH,
    navigateParams: {
      keyword: id,
      tabIndex: type ? Math.max(searchTabs.indexOf(type), 0) : undefined,
    },
  }),

  board: notice,
  notice,

  secondupload: upload(SCREEN_MODAL_PRODUCT_UPLOAD),
  uploadcrew: upload(SCREEN_MODAL_CREW_UPLOAD),
  feedupload: upload(SCREEN_MODAL_FEED_UPLOAD),

  profileedit: () => ({ screen: SCREEN_MODAL_PROFILE_EDIT, staysWhen: 'onTop' }),
  notificationsetting: () => ({ screen: SCREEN_SETTING_NOTIFICATION, staysWhen: 'onTop' }),
  addresssetting: () => ({
    screen: SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
    staysWhen: 'onTop',
  }),
};

/** The pages that links can lead to. */
export const deepLinkKeys = Object.keys(rows);
