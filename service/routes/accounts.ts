/*
 * Answers the requests around a member's account: signing in and up, identity checks, profile,
 * areas, push settings, keywords, notifications and withdrawal. Sign-in by phone runs in two steps
 * that share `world.codes`: one route stores a code under the number, the next compares it before
 * `issueTokens` decides whether the member may enter. Profile changes are written straight to the
 * record of `me`, and chat rooms are refreshed where partners would see the difference. Withdrawal
 * keeps the member's record but takes apart what hangs on it, in a fixed order.
 */
import type {
  AppleSignIn,
  IdentityRequest,
  PushDevice,
  SignUp,
  Tokens,
  UserInfo,
} from '../../src/records';
import { created, noContent, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { endCrew, handOver, leaveCrew } from '../world/membership';
import { withCurrentPictures } from '../world/notifications';
import { byId, remove } from '../world/records';
import { showRoom, showRoomsAbout } from '../world/rooms';
import { createMember } from '../world/seed/members';
import { areas } from '../world/texts/places';
import { productOf, revokeAgreement } from '../world/trade';
import type { Member, StoredOrder } from '../world/types';
import type { World } from '../world/world';
import { owner } from './people';

/**
 * Five minutes in milliseconds, the unit of `clock.now()`.
 */
const CODE_LIFE = 300_000;
/** A phone number can sign up again this long after its account was deleted. */
const SIGNUP_LOCK = 7 * 24 * 3_600_000;
/**
 * Fourteen days between two changes of the nickname.
 */
const NICKNAME_LOCK = 14 * 24 * 3_600_000;
const MAX_KEYWORDS = 30;
const MAX_KEYWORD_LENGTH = 30;

/** Issues tokens to a member; an unknown one has to sign up first. */
function issueTokens(world: World, member: Member | undefined): { data: Tokens } {
  // The 404 tells the app to go on to sign-up. The `return` also makes `member` defined for the
  // lines below.
  if (!member) return refuse(404);
  // Withdrawn members share the 403 with blocked ones; without a block the code is simply
  // undefined.
  if (member.withdrawnAt || member.blockCode) refuse(403, member.blockCode);
  const { access, refresh } = world.tokens;
  return {
    data: { access: access(member.info), refresh: refresh(member.info), user_id: member.id },
  };
}

/**
 * An active member counts as withdrawn just now, so the difference is about 0 and passes. A
 * withdrawn one is still found for seven days and then no longer, which frees the number or
 * `snsid` for a new account.
 */
const findAccount = ({ members, clock }: World, matches: (member: Member) => boolean) =>
  members.find(
    (member) => matches(member) && clock.now() - (member.withdrawnAt ?? clock.now()) <= SIGNUP_LOCK,
  );
/**
 * Compares as numbers because the record holds text. A missing mobile becomes NaN, which equals
 * nothing, so members without a number never match.
 */
const byMobile = (world: World, mobile: unknown) =>
  findAccount(world, ({ info }) => Number(info.mobile) === Number(mobile));
const bySnsId = (world: World, id?: string) => findAccount(world, ({ snsid }) => snsid === id);

/** Refuses a wrong or expired code. */
function checkCode({ codes, clock }: World, mobile: number, code: string): void {
  // The map tells 10 from "10", so `mobile` has to be the same number under which the code was
  // stored.
  const sent = codes.get(mobile);
  // A code sent exactly 300,000 ms ago is still accepted.
  const isFresh = sent && clock.now() - sent.sentAt <= CODE_LIFE;
  // An unknown number, an expired code and a wrong one get the same answer. `String` lets the app
  // send the code as a number too.
  if (!isFresh || sent.code !== String(code)) refuse(400);
}

type PushField = 'allow_chatting_push' | 'allow_marketing_push' | 'allow_service_push';
const setPush =
  (field: PushField): Route =>
  ({ me, readBody, world }) => {
    const { value } = readBody<{ value: boolean }>('value');
    // Turning on marketing messages counts as consent, dated today.
    const consent = field === 'allow_marketing_push' && {
      marketing_consent: value,
      marketing_consent_agreed_at: value ? world.now() : undefined,
    };
    // For the other two fields `consent` is false, and spreading false adds nothing. Turning
    // marketing off writes undefined over the date of the earlier consent.
    const data = { [field]: value, ...consent };
    Object.assign(me.info, data);
    return { data };
  };

const setNotification =
  (settings: NonNullable<UserInfo['notification']>): Route =>
  ({ me }) => {
    // Merges one level deep: the crew setting replaces the old crew setting but leaves the keyword
    // setting alone, and the other way round.
    me.info.notification = { ...me.info.notification, ...settings };
    return { notification: me.info.notification };
  };

/** Refuses nicknames that look official or are taken. */
function checkNickname({ members }: World, me: Member, nickname: string): void {
  if (/쿠아렐|운영자|admin/.test(nickname)) refuse(401);
  // Members may keep their own nickname, and that of a withdrawn member is free again.
  const isTaken = ({ id, info, withdrawnAt }: Member) =>
    id !== me.id && !withdrawnAt && info.nickname === nickname;
  if (members.some(isTaken)) refuse(400);
}

const areaSent = ({ readBody }: Call) => {
  // Only the id is taken from the request; address and dong come from the known areas, so the
  // stored copy agrees with them.
  const { id, address, dong } = byId(areas, readBody<{ area_id: number }>('area_id').area_id);
  return { id, address, dong };
};

/** Adds an area to a list in the member's record, or removes it. */
const changeAreas =
  (field: 'interest_area' | 'crew_interest_areas', isAdded: boolean): Route =>
  (call) => {
    const { info } = call.me;
    const area = areaSent(call);
    const known = info[field] ?? [];
    // Leaving the area out first serves both directions. A shorter list means that it was there:
    // with areas 3 and 7 known, adding 7 leaves one of two and is refused, while removing 9
    // changes nothing and succeeds.
    const others = known.filter(({ id }) => id !== area.id);
    if (isAdded && others.length < known.length) refuse(400);
    info[field] = isAdded ? [...others, area] : others;
    return {};
  };

/** Updates the rooms of everybody who chats with the member, after a rename or withdrawal. */
function showToPartners(world: World, { id }: Member): void {
  for (const room of world.rooms) if (room.members.has(id)) showRoom(world, room);
}

/** Removes a member's posts and comments, with all replies to them. */
function removeWritings(world: World, { id: writer }: Member): void {
  world.posts = world.posts.filter(({ writerId }) => writerId !== writer);
  for (const post of world.posts) {
    const own = post.comments.filter(({ writerId }) => writerId === writer);
    // With own comment 5, `gone` holds 5, and another person's reply with `parent_id` 5 goes too.
    // Comments at the top level have an undefined parent, which is not in the set.
    const gone = new Set<number | undefined>(own.map(({ id }) => id));
    post.comments = post.comments.filter(
      ({ id, parent_id }) => !gone.has(id) && !gone.has(parent_id),
    );
  }
}

/**
 * Removes a member's likes, follows and memberships. The next member in line takes over their
 * crews.
 */
function removeTies(world: World, { id, follows }: Member): void {
  const comments = world.posts.flatMap((post) => post.comments);
  for (const { likes } of [...world.posts, ...comments, ...world.products]) likes.delete(id);
  follows.clear();
  // Follows are stored with the person who follows, so those towards the member have to be removed
  // from everybody else.
  for (const other of world.members) other.follows.delete(id);
  // Loops over a copy, so that crews ending on the way cannot make the loop skip one.
  for (const crew of [...world.crews]) {
    if (!crew.members.has(id)) continue;
    // Has to come before the heir is read, or the leaving member could be picked as their own
    // successor.
    leaveCrew(world, crew, id);
    const [heir] = crew.members;
    // Nobody is left, so there is nothing to hand over. An ordinary member's leaving changes no
    // owner.
    if (heir === undefined) endCrew(world, crew);
    else if (crew.ownerId === id) handOver(world, crew, heir);
  }
}

/** Cancels all reservations by and for the member. */
function endAgreements(world: World, { id }: Member): void {
  const isTheirs = ({ order_status, buyerId, sellerId }: StoredOrder) =>
    order_status === 'reserved' && [buyerId, sellerId].includes(id);
  // `filter` makes a separate list, so changes to `world.orders` during the loop do not disturb
  // it.
  for (const order of world.orders.filter(isTheirs)) {
    const product = productOf(world, order);
    revokeAgreement(world, order);
    // The agreement is revoked even if its product no longer exists; only the product's own reset
    // is skipped.
    if (!product) continue;
    Object.assign(product, { status: 0, under_reservations: [] });
    showRoomsAbout(world, product);
  }
}

/**
 * The helpers that build routes run while this object is created, so these constants have to stay
 * above it.
 */
export const accounts: Routes = {
  'POST /accounts/users/send-verify-sms': ({ world, readBody }) => {
    // Refuses 0 and anything that is not a number. The conversion drops a leading zero, which the
    // log line puts back.
    const mobile = Number(readBody<{ mobile: number }>('mobile').mobile) || refuse(400);
    // Refused only during the seven days after withdrawal. Unknown numbers do get a code, as they
    // need one to learn that they must sign up.
    if (byMobile(world, mobile)?.withdrawnAt) refuse(403);
    const sentAt = world.clock.now();
    // The remainder is 0 to 8999, so the code has four digits: a sum of 18,004 leaves 4 and gives
    // 1004.
    const code = String(1000 + ((mobile + sentAt) % 9000));
    // A new code replaces the earlier one for this number.
    world.codes.set(mobile, { code, sentAt });
    world.log(`SMS to 0${mobile}: [쿠아렐] 인증번호 ${code}`);
    return {};
  },
  'POST /accounts/users/sms-login': ({ world, readBody }) => {
    const { mobile, auth_key } = readBody<{ mobile: number; auth_key: string }>(
      'mobile',
      'auth_key',
    );
    checkCode(world, Number(mobile), auth_key);
    return issueTokens(world, byMobile(world, mobile));
  },
  'POST /accounts/users/apple-login': ({ world, readBody }) => {
    const { snsid } = readBody<AppleSignIn>('snsid');
    return issueTokens(world, bySnsId(world, snsid));
  },
  'POST /accounts/users/sign-up': ({ world, readBody }) => {
    const { username, snsid, email, channel, area_id, marketing_consent } =
      readBody<SignUp>('area_id');
    // `username` carries the phone number. If it is given, `snsid` is not used to look for an
    // existing account.
    const isKnown = username ? byMobile(world, username) : bySnsId(world, snsid);
    // A recently withdrawn account counts as known, so signing up again within seven days fails
    // here as well.
    if (isKnown || !(username || snsid)) refuse(400);
    const { id, address, dong } = byId(areas, area_id);
    const member = createMember(world.newId(), {
      mobile: username ? String(username) : undefined,
      email,
      channel: channel ?? 'mobile',
      area: { id, address, dong },
      allow_marketing_push: Boolean(marketing_consent),
      marketing_consent: Boolean(marketing_consent),
      marketing_consent_agreed_at: marketing_consent ? world.now() : undefined,
    });
    member.snsid = snsid;
    world.members.push(member);
    return issueTokens(world, member);
  },
  'POST /v3/authentications/tokens/refresh': ({ world, readBody }) => {
    const { refresh } = readBody<{ refresh: string }>('refresh');
    const id = world.tokens.read('refresh', refresh);
    // The search includes withdrawn and blocked members; `issueTokens` then refuses them with 403.
    const member = world.members.find((each) => each.id === id) ?? refuse(401);
    // Only the access token is handed out, so the app goes on using the refresh token that it has.
    return { access: issueTokens(world, member).data.access };
  },
  'POST /v3/accounts/users/withdrawal': ({ world, me, readBody }) => {
    readBody<{ template_id: number }>('template_id');
    // The record stays in `world.members`, because the seven-day lock is read from this time. It
    // is set first and the rooms are refreshed last, so that partners see the final state.
    me.withdrawnAt = world.clock.now();
    removeWritings(world, me);
    removeTies(world, me);
    endAgreements(world, me);
    showToPartners(world, me);
    return noContent();
  },

  'POST /v3/authentications/request': ({ world, readBody, me }) => {
    const { phone_number } = readBody<IdentityRequest>('name', 'phone_number', 'birthday');
    // Six digits, from 100,000 to 999,999: a sum of 1,800,025 leaves 25 and gives 100025. The same
    // number and member get the same code each time; only `sentAt` is renewed.
    const code = String(100_000 + ((phone_number + me.id) % 900_000));
    world.codes.set(phone_number, { code, sentAt: world.clock.now() });
    world.log(`SMS to 0${phone_number}: [본인확인] 인증번호 ${code}`);
    // The phone number doubles as the id of the request, and confirming looks up the code under
    // it.
    return { authentication_id: phone_number };
  },
  'POST /v3/authentications/confirm': ({ world, readBody, me }) => {
    const { authentication_id, authentication_otp } = readBody<{
      authentication_id: number;
      authentication_otp: string;
    }>('authentication_id', 'authentication_otp');
    checkCode(world, authentication_id, authentication_otp);
    // The confirmed number replaces the old one in the record, so from now on signing in by SMS
    // finds the member under it.
    Object.assign(me.info, { is_verified: true, mobile: String(authentication_id) });
    return {};
  },
  'POST /v1/devices/fcm': ({ me, readBody }) => {
    const { registration_id } = readBody<PushDevice>('registration_id');
    // Apple's own tokens are hexadecimal; the service needs Firebase's.
    if (/^[0-9a-f]*$/i.test(registration_id)) refuse(400);
    return created({ user_id: me.id, registration_id });
  },
  'POST /v1/devices/fcm/revoke_all': ({ me }) => ({ user_id: me.id }),

  'GET /accounts/users/:userId': (call) => ({ data: call.views.user(owner(call)) }),
  'PATCH /accounts/users/:userId': ({ me, readBody }) => {
    const { weblink, description } = readBody<Pick<UserInfo, 'weblink' | 'description'>>();
    Object.assign(me.info, { weblink, description });
    return { data: { weblink, description } };
  },
  'POST /accounts/users/set-image': ({ world, me, readBody }) => {
    const image = world.uploads.get(readBody<{ image_id: number }>('image_id').image_id);
    // If the upload is unknown, the refusal comes before the assignment, and the old image stays.
    me.info.image = image ?? refuse(404);
    showToPartners(world, me);
    return { data: { image: me.info.image } };
  },
  'POST /accounts/users/check-nickname': ({ world, me, readBody }) => {
    checkNickname(world, me, readBody<{ nickname: string }>('nickname').nickname);
    // "Not found" means that the nickname is available.
    return refuse(404);
  },
  'POST /accounts/users/set-nickname': ({ world, me, readBody }) => {
    const nickname = String(readBody<{ nickname: string }>('nickname').nickname);
    checkNickname(world, me, nickname);
    // `Date.parse` gives NaN for text that is no date, and comparing with NaN is false, so the
    // lock applies only after a change with a valid date.
    const changedAt = Date.parse(me.info.nickname_updated_at ?? '');
    if (world.clock.now() - changedAt < NICKNAME_LOCK) refuse(403);
    me.info.nickname = nickname;
    me.info.nickname_updated_at = world.now();
    showToPartners(world, me);
    return { data: { nickname_updated_at: me.info.nickname_updated_at } };
  },

  'POST /accounts/users/set-area': (call) => {
    call.me.info.area = areaSent(call);
    return {};
  },
  'POST /accounts/users/add-like-area': changeAreas('interest_area', true),
  'DELETE /accounts/users/add-like-area': changeAreas('interest_area', false),
  'POST /v1/users/:userId/crews/interest-area': changeAreas('crew_interest_areas', true),
  'DELETE /v1/users/:userId/crews/interest-area': changeAreas('crew_interest_areas', false),
  'POST /accounts/users/reset-activity-category': ({ me }) => {
    Object.assign(me.info, { activity: undefined, categories: [] });
    return {};
  },

  'POST /accounts/users/set-allow-chatting-push': setPush('allow_chatting_push'),
  'POST /accounts/users/set-allow-marketing-push': setPush('allow_marketing_push'),
  'POST /accounts/users/set-allow-service-push': setPush('allow_service_push'),
  'POST /accounts/users/:userId/notification/crew': setNotification({
    crew_notification: { allow_crew_push: true },
  }),
  'DELETE /accounts/users/:userId/notification/crew': setNotification({
    crew_notification: { allow_crew_push: false },
  }),
  'POST /accounts/users/:userId/notification/keyword': setNotification({
    keyword: { allow_keyword_push: true },
  }),
  'DELETE /accounts/users/:userId/notification/keyword': setNotification({
    keyword: { allow_keyword_push: false },
  }),

  'GET /accounts/users/:userId/keywords': ({ me }) => ({ results: me.keywords }),
  'POST /accounts/users/:userId/keywords': ({ world, me, readBody }) => {
    const { keyword } = readBody<{ keyword: string }>('keyword');
    // The order decides which code the app sees: a known keyword is reported as such even when the
    // list is full.
    if (me.keywords.some((known) => known.keyword === keyword)) refuse(400, 10201);
    if (me.keywords.length >= MAX_KEYWORDS) refuse(400, 10202);
    // Exactly 30 characters are allowed.
    if (keyword.length > MAX_KEYWORD_LENGTH) refuse(400, 10204);
    // Puts the newest keyword first.
    me.keywords.unshift({ id: world.newId(), keyword });
    return { results: me.keywords };
  },
  'DELETE /accounts/users/:userId/keywords/:keywordId': ({ me, params }) => {
    // Parameters of the path are text, ids are numbers.
    const keyword = me.keywords.find(({ id }) => id === Number(params.keywordId));
    remove(me.keywords, keyword ?? refuse(400, 10203));
    return { results: me.keywords };
  },

  'GET /accounts/users/:userId/notifications': ({ world, me, page }) => ({
    data: page(me.notifications, (entry) => withCurrentPictures(world, entry)),
  }),
  'POST /accounts/users/:userId/notifications/read-all': ({ me }) => {
    me.notifications = me.notifications.map((entry) => ({ ...entry, is_unread: false }));
    return {};
  },
};
