/*
 * Binds the account paths to typed functions, one for each pair of path and method, grouped from
 * signing in to the lists of one user. The helpers imported from `./endpoint` make these
 * functions; the type arguments fix what a caller must pass and what it may read from the answer.
 * Some writes are wrapped once more by a helper from `./retry`, and which one is chosen per
 * endpoint. The module has no state: it runs once on import and leaves behind only the functions.
 */
import type {
  ActivityTotals,
  AppleSignIn,
  CrewData,
  CrewMember,
  CursorPage,
  FeedData,
  FollowUser,
  IdentityRequest,
  Keyword,
  Notification,
  OrderSummary,
  ProductData,
  PushDevice,
  Review,
  SignUp,
  Tokens,
  UserInfo,
  UserProfile,
  UserSummary,
  Wrapped,
} from '@/records';
import { publicApiClient } from './client';
import { get, type Id, post, postIdempotent, remove, removeAndRead, sendForm } from './endpoint';
import * as paths from './paths';
import { retryIdempotent, retryWrite } from './retry';

/**
 * The path parameters of endpoints under one user. As a labelled tuple it gives the argument its
 * name, and endpoints without parameters use `[]` instead.
 */
type ByUser = [userId: Id];
/** POST turns the setting on, DELETE turns it off; neither needs a body. */
type SwitchBody = Record<string, never> | undefined;

// Signing in and out.

export const postAuthenticationsTokenRefresh = post<{ refresh: string }, { access?: string }>(
  paths.API_PATH_AUTHENTICATIONS_TOKEN_REFRESH,
  publicApiClient,
);
/**
 * The first of two steps: the `authentication_id` in this answer has to be kept, because the
 * confirmation asks for it.
 */
export const postAuthenticationsRequest = post<IdentityRequest, { authentication_id: Id }>(
  paths.API_PATH_AUTHENTICATIONS_REQUEST,
);
/**
 * Needs the id from the request before it together with the one-time code. No type is given for
 * the answer.
 */
export const postAuthenticationsConfirm = post<{
  authentication_id: Id;
  authentication_otp: string;
}>(paths.API_PATH_AUTHENTICATIONS_CONFIRM);
/**
 * Takes the same `PushDevice` record as the revocation below, so a caller can build it once for
 * both.
 */
export const postDevicesFcm = post<PushDevice>(paths.API_PATH_DEVICES_FCM);
export const postDevicesFcmRevokeAll = post<PushDevice>(paths.API_PATH_DEVICES_REVOKE_ALL);
/**
 * `mobile` is a number, here and in the sign-in below, so a leading zero of a phone number can't
 * be kept: 010 would become 10.
 */
export const postUsersSendVerifySms = post<{ mobile: number; android_hash_code: string }>(
  paths.API_PATH_ACCOUNTS_USERS_SEND_VERIFY_SMS,
);
/**
 * Answers with the same `Wrapped<Tokens>` as the Apple sign-in and the sign-up, so one piece of
 * code can handle the tokens of all three.
 */
export const postUsersSmsLogin = post<{ mobile: number; auth_key: string }, Wrapped<Tokens>>(
  paths.API_PATH_ACCOUNTS_USERS_SMS_LOGIN,
);
export const postUsersAppleLogin = post<AppleSignIn, Wrapped<Tokens>>(
  paths.API_PATH_ACCOUNTS_USERS_APPLE_LOGIN,
);
export const postUsersSignUp = post<SignUp, Wrapped<Tokens>>(paths.API_PATH_ACCOUNTS_USERS_SIGN_UP);
/**
 * Both the number of a template and a reason in words are required by the type, so a caller
 * without a text must still pass a string.
 */
export const postAccountsUsersWithdrawal = post<{ template_id: number; withdrawal_reason: string }>(
  paths.API_PATH_ACCOUNTS_USERS_WITHDRAWAL,
);
/**
 * The body is `unknown`, so the compiler accepts whatever is passed. Its form has to be checked
 * where the call is made.
 */
export const postUsersAddActivity = retryIdempotent(
  post<unknown>(paths.API_PATH_ACCOUNTS_USERS_ADD_ACTIVITY),
);
export const postUsersAddCategories = retryIdempotent(
  post<unknown>(paths.API_PATH_ACCOUNTS_USERS_ADD_CATEGORIES),
);

// The user's own settings.

export const postUsersResetActivityCategory = postIdempotent<[]>(
  paths.API_PATH_ACCOUNTS_USERS_RESET_ACTIVITY_CATEGORY,
);
/**
 * The area is named in the body, and there is no user id among the parameters, unlike the crew
 * areas further down.
 */
export const postUsersSetArea = retryIdempotent(
  post<{ area_id: number }>(paths.API_PATH_ACCOUNTS_USERS_SET_AREA),
);
export const postUsersAddLikeArea = retryIdempotent(
  post<{ area_id: number }>(paths.API_PATH_ACCOUNTS_USERS_ADD_LIKE_AREA),
);
/**
 * A DELETE with a body: the area to remove is in `area_id`, not in the path. The empty tuple says
 * that the path has no parameters.
 */
export const deleteUsersAddLikeArea = remove<[], { area_id: number }>(
  paths.API_PATH_ACCOUNTS_USERS_ADD_LIKE_AREA,
  200,
);
/**
 * `post` takes the types of body, answer and path parameters in this order. The `unknown` in the
 * middle has to be there for `ByUser` to land in the third place.
 */
export const postAccountsUsersUseridCrewsInterestArea = retryIdempotent(
  post<{ area_id: number }, unknown, ByUser>(
    paths.API_PATH_ACCOUNTS_USERS_USERID_CREWS_INTEREST_AREA,
  ),
);
/**
 * `remove` has the path parameters first and the body second, the reverse of `post`. Keep this in
 * mind when copying a pair.
 */
export const deleteAccountsUsersUseridCrewsInterestArea = remove<ByUser, { area_id: number }>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_CREWS_INTEREST_AREA,
  200,
);
/**
 * The answer is `unknown`, so a caller has to test or cast it before reading a field.
 */
export const getAccountsUsersUseridLikeArea = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_LIKE_AREA,
);
export const postUsersCheckNickname = post<{ nickname: string }>(
  paths.API_PATH_ACCOUNTS_USERS_CHECK_NICKNAME,
);
/**
 * The answer is typed with the time of the change only. A caller that shows the new name has to
 * use the one it sent.
 */
export const postUsersSetNickname = post<
  { nickname: string },
  Wrapped<Pick<UserInfo, 'nickname_updated_at'>>
>(paths.API_PATH_ACCOUNTS_USERS_SET_NICKNAME);
/**
 * Expects the id of a picture rather than its data, so the picture must have got its id
 * beforehand. The answer carries the `image` to show.
 */
export const postUsersSetImage = retryIdempotent(
  post<{ image_id: number }, Wrapped<Pick<UserInfo, 'image'>>>(
    paths.API_PATH_ACCOUNTS_USERS_SET_IMAGE,
  ),
);
/**
 * The three push settings send their new state as `value`, so one function serves for on and off.
 * The crew and keyword notifications below use two methods instead.
 */
export const postUsersAllowChattingPush = retryIdempotent(
  post<{ value: boolean }, Wrapped<Partial<UserInfo>>>(
    paths.API_PATH_ACCOUNTS_USERS_ALLOW_CHATTING_PUSH,
  ),
);
export const postUsersAllowMarketingPush = retryIdempotent(
  post<{ value: boolean }, Wrapped<Partial<UserInfo>>>(
    paths.API_PATH_ACCOUNTS_USERS_ALLOW_MARKETING_PUSH,
  ),
);
export const postUsersAllowServicePush = retryIdempotent(
  post<{ value: boolean }, Wrapped<Partial<UserInfo>>>(
    paths.API_PATH_ACCOUNTS_USERS_ALLOW_SERVICE_PUSH,
  ),
);
/**
 * The answer is the bare `notification` part, without the `Wrapped` that the push settings above
 * have.
 */
export const postAccountsUsersUseridNotificationCrew = retryIdempotent(
  post<SwitchBody, Pick<UserInfo, 'notification'>, ByUser>(
    paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_CREW,
  ),
);
/**
 * Uses `removeAndRead` rather than `remove` because the answer matters: it has the same type as
 * that of the POST, so both directions can update the screen alike.
 */
export const deleteAccountsUsersUseridNotificationCrew = removeAndRead<
  Pick<UserInfo, 'notification'>,
  ByUser
>(paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_CREW);
export const postAccountsUsersUseridNotificationKeyword = retryIdempotent(
  post<SwitchBody, Pick<UserInfo, 'notification'>, ByUser>(
    paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_KEYWORD,
  ),
);
export const deleteAccountsUsersUseridNotificationKeyword = removeAndRead<
  Pick<UserInfo, 'notification'>,
  ByUser
>(paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATION_KEYWORD);
/**
 * Reading, adding and deleting keywords all answer with a page of keywords. After a change, the
 * caller can take the list from the answer.
 */
export const getAccountsUsersUseridKeywords = get<CursorPage<Keyword>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_KEYWORDS,
);
export const postAccountsUsersUseridKeywords = post<
  { keyword: string },
  CursorPage<Keyword>,
  ByUser
>(paths.API_PATH_ACCOUNTS_USERS_USERID_KEYWORDS);
/**
 * Both parameters have the type `Id`, so the compiler won't notice if they are swapped. The user
 * comes first, then the keyword.
 */
export const deleteAccountsUsersUseridKeywordsKeywordId = removeAndRead<
  CursorPage<Keyword>,
  [userId: Id, keywordId: Id]
>(paths.API_PATH_ACCOUNTS_USERS_USERID_KEYWORDS_KEYWORDID);

// Notifications.

export const getUsersUseridNotifications = get<Wrapped<CursorPage<Notification>>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATIONS,
);
export const postUsersUseridNotificationsReadAll = postIdempotent<ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_NOTIFICATIONS_READ_ALL,
);

// Users, following and blocking.

export const getAccountsUsers = get<unknown>(paths.API_PATH_ACCOUNTS_USERS);
/**
 * The full record, whereas the PATCH below answers with a `Partial` one.
 */
export const getAccountsUsersUserid = get<Wrapped<UserInfo>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID,
);
/**
 * Both fields are required, so a change to one must send the present value of the other along. The
 * answer may lack fields and should be merged into a stored record, not replace it.
 */
export const patchAccountsUsersUserid = sendForm<
  { weblink: string; description: string },
  Wrapped<Partial<UserInfo>>,
  ByUser
>('patch', paths.API_PATH_ACCOUNTS_USERS_USERID);
export const getAccountsUsersUseridProfile = get<Wrapped<UserProfile>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_PROFILE,
);
export const getAccountsUsersUseridRelatedUsers = get<CursorPage<CrewMember>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_RELATED_USERS,
);
/**
 * Following and unfollowing share one path; only the method tells them apart. Blocking works the
 * same way.
 */
export const postAccountsUsersUseridFollow = postIdempotent<ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_FOLLOW,
);
export const deleteAccountsUsersUseridFollow = remove<ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_FOLLOW,
  200,
);
export const getAccountsUsersUseridFollowers = get<CursorPage<FollowUser>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_FOLLOWERS,
);
export const getAccountsUsersUseridFollowings = get<CursorPage<FollowUser>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_FOLLOWINGS,
);
export const postAccountsUsersUseridBlock = postIdempotent<ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_BLOCK,
  201,
);
export const deletetAccountsUsersUseridBlock = remove<ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_BLOCK,
);
/**
 * This page is inside `Wrapped`, while those of followers and followings are not, so code that
 * reads them can't be shared without unwrapping this one first.
 */
export const getAccountsUsersUseridBlockUsers = get<Wrapped<CursorPage<UserSummary>>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_BLOCK_USERS,
);

// Reports.

export const postUsersReportGoods = retryWrite(
  post<{ target_goods_id?: number; template_id: number }>(
    paths.API_PATH_ACCOUNTS_USERS_REPORT_GOODS,
  ),
);
/**
 * The target is optional in all three reports, so the compiler accepts a report without one. The
 * caller has to see to it that the id is set.
 */
export const postUsersReportUsers = retryWrite(
  post<{ target_user_id?: number; template_id: number }>(
    paths.API_PATH_ACCOUNTS_USERS_REPORT_USERS,
  ),
);
export const postUsersReportMessage = retryWrite(
  post<{ message_id?: number; template_id: number }>(paths.API_PATH_ACCOUNTS_USERS_REPORT_MESSAGE),
);

// Lists that belong to one user.

export const getAccountsUsersUseridAllProducts = get<CursorPage<ProductData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_ALL_PRODUCTS,
);
export const getAccountsUsersUseridLikedProducts = get<CursorPage<ProductData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_LIKED_PRODUCTS,
);
/**
 * This list and the next three are typed `unknown`, unlike the liked products above, so their rows
 * can't be used as `ProductData` without a check.
 */
export const getAccountsUsersUseridSellingProducts = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_SELLING_PRODUCTS,
);
export const getAccountsUsersUseridReservedProducts = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_RESERVED_PRODUCTS,
);
export const getAccountsUsersUseridSoldProducts = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_SOLD_PRODUCTS,
);
export const getAccountsUsersUseridPurchasedProducts = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_PURCHASED_PRODUCTS,
);
/**
 * Purchases and sales have the same row type, with both parties in it. One list component can show
 * either.
 */
export const getAccountsUsersUseridOrderProductsAsBuyer = get<CursorPage<OrderSummary>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_ORDER_PRODUCTS_AS_BUYER,
);
export const getAccountsUsersUseridOrderProductsAsSeller = get<CursorPage<OrderSummary>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_ORDER_PRODUCTS_AS_SELLER,
);
export const getAccountsUsersUseridBoards = get<CursorPage<FeedData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_BOARDS,
);
export const getAccountsUsersUseridLikedBoards = get<unknown, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_LIKED_BOARDS,
);
export const getAccountsUsersUseridInteractedBoards = get<CursorPage<FeedData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_INTERACTED_BOARDS,
);
export const getAccountsUsersUseridInterestedBoards = get<CursorPage<FeedData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_INTERESTED_BOARDS,
);
/**
 * The three lists of crews differ only in their path; the rows are `CrewData` in each.
 */
export const getAccountsUsersUseridCrews = get<CursorPage<CrewData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_CREWS,
);
export const getAccountsUsersUseridCrewsAsmember = get<CursorPage<CrewData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_CREWS_ASMEMBER,
);
export const getAccountsUsersUseridCrewsAsowner = get<CursorPage<CrewData>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_CREWS_ASOWNER,
);
export const getAccountsUsersUseridReceivedReviews = get<CursorPage<Review>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_RECEIVED_REVIEWS,
);
/**
 * A single record of totals, not a page: there is no cursor to follow.
 */
export const getAccountsUsersUseridActivityStatsTotal = get<ActivityTotals, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_ACTIVITY_STATS_TOTAL,
);
