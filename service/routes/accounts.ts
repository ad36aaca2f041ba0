import { created, gone, refuse } from '../core/answers';
import type { Route, Routes } from '../core/call';
import type { TokenOffice } from '../core/tokens';
import { areas } from '../world/places';
import type { Member } from '../world/types';
import type { World } from '../world/world';

const CODE_LIFE = 3 * 60_000;

/** Refused with these, an account can do nothing more. */
const assertWelcome = (member: Member) =>
  member.blockCode === undefined || refuse(403, member.blockCode);

export function accounts(
  world: World,
  tokens: TokenOffice,
  tellCode: (text: string) => void,
): Routes {
  const welcome = (member: Member) => {
    assertWelcome(member);
    return { data: tokens.issue(member.info.id) };
  };
  const area = (id: unknown) => world.find(areas, id);
  const setPush =
    (field: 'allow_chatting_push' | 'allow_marketing_push' | 'allow_service_push'): Route =>
    ({ me, body }) => {
      me.info[field] = Boolean(body.value);
      return { data: { [field]: me.info[field] } };
    };
  const setNotification =
    (isOn: boolean, kind: 'crew' | 'keyword'): Route =>
    ({ me }) => {
      const settings = me.info.notification ?? {};
      me.info.notification =
        kind === 'crew'
          ? { ...settings, crew_notification: { allow_crew_push: isOn } }
          : { ...settings, keyword: { allow_keyword_push: isOn } };
      return { notification: me.info.notification };
    };

  return {
    'POST /accounts/users/send-verify-sms': ({ body }) => {
      const mobile = Number(body.mobile);
      if (!mobile) refuse(400);
      const known = world.members.find(({ info }) => Number(info.mobile) === mobile);
      if (known) assertWelcome(known);
      const code = String(1000 + ((mobile + world.clock.now()) % 9000));
      world.codes.set(mobile, { code, sentAt: world.clock.now() });
      tellCode(`SMS to 0${mobile}: ${code}`);
      return {};
    },
    'POST /accounts/users/sms-login': ({ body }) => {
      const mobile = Number(body.mobile);
      const sent = world.codes.get(mobile);
      const isGood = sent?.code === String(body.auth_key);
      if (!isGood || world.clock.now() - sent.sentAt > CODE_LIFE) refuse(400);
      const member = world.members.find(({ info }) => Number(info.mobile) === mobile);
      if (member?.isWithdrawn) refuse(403);
      return welcome(member ?? refuse(404));
    },
    'POST /accounts/users/apple-login': ({ body }) => {
      const member = world.members.find(({ snsid }) => snsid && snsid === body.snsid);
      if (member?.isWithdrawn) refuse(403);
      return welcome(member ?? refuse(404));
    },
    'POST /accounts/users/sign-up': ({ body }) => {
      const mobile = body.username ? String(body.username) : undefined;
      const isKnown = world.members.some(
        (member) =>
          (mobile && member.info.mobile === mobile) || (body.snsid && member.snsid === body.snsid),
      );
      if (isKnown) refuse(409);
      const member = world.addMember({
        mobile,
        area: area(body.area_id),
        channel: body.channel ?? 'mobile',
        email: body.email ?? null,
        allow_marketing_push: Boolean(body.marketing_consent),
        marketing_consent: Boolean(body.marketing_consent),
      });
      member.snsid = body.snsid;
      return welcome(member);
    },
    'POST /v3/authentications/tokens/refresh': ({ body }) => tokens.renew(String(body.refresh)),
    'POST /v3/authentications/request': () => ({ authentication_id: world.newId() }),
    'POST /v3/authentications/confirm': ({ me, body }) => {
      if (String(body.authentication_otp).length !== 6) refuse(400);
      me.info.is_verified = true;
      return {};
    },
    'POST /v1/devices/fcm': ({ me }) => created({ user_id: me.info.id }),
    'POST /v1/devices/fcm/revoke_all': ({ me }) => ({ user_id: me.info.id }),
    'POST /v3/accounts/users/withdrawal': ({ me }) => {
      me.isWithdrawn = true;
      return gone();
    },

    'GET /accounts/users/:userId': ({ me, params }) => {
      const member = world.member(params.userId);
      const shown = world.showMe(member);
      if (member === me) return { data: shown };
      const { mobile, email, ...open } = shown;
      return { data: { ...open, follow_status: world.followStatus(me, member.info.id) } };
    },
    'PATCH /accounts/users/:userId': ({ me, body }) => {
      const { weblink, description } = body;
      Object.assign(me.info, { weblink, description });
      return { data: { weblink, description } };
    },
    'POST /accounts/users/set-area': ({ me, body }) => {
      me.info.area = area(body.area_id);
      return {};
    },
    'POST /accounts/users/add-like-area': ({ me, body }) => {
      me.info.interest_area = [...(me.info.interest_area ?? []), area(body.area_id)];
      return {};
    },
    'DELETE /accounts/users/add-like-area': ({ me, body }) => {
      me.info.interest_area = me.info.interest_area?.filter(
        ({ id }) => id !== Number(body.area_id),
      );
      return {};
    },
    'POST /v1/users/:userId/crews/interest-area': ({ me, body }) => {
      me.info.crew_interest_areas = [...(me.info.crew_interest_areas ?? []), area(body.area_id)];
      return {};
    },
    'DELETE /v1/users/:userId/crews/interest-area': ({ me, body }) => {
      me.info.crew_interest_areas = me.info.crew_interest_areas?.filter(
        ({ id }) => id !== Number(body.area_id),
      );
      return {};
    },
    'POST /accounts/users/reset-activity-category': ({ me }) => {
      Object.assign(me.info, { activity: null, categories: [] });
      return {};
    },
    'POST /accounts/users/check-nickname': ({ body }) => {
      const nickname = String(body.nickname);
      if (/쿠아렐|운영자/.test(nickname)) refuse(401);
      return world.members.some(({ info }) => info.nickname === nickname)
        ? refuse(400)
        : refuse(404);
    },
    'POST /accounts/users/set-nickname': ({ me, body }) => {
      me.info.nickname = String(body.nickname);
      me.info.nickname_updated_at = world.now();
      return { data: { nickname_updated_at: me.info.nickname_updated_at } };
    },
    'POST /accounts/users/set-image': ({ me, body }) => {
      const image = world.uploads.get(Number(body.image_id)) ?? refuse(404);
      me.info.image = { id: image.id, url: image.url };
      return { data: { image: me.info.image } };
    },
    'POST /accounts/users/set-allow-chatting-push': setPush('allow_chatting_push'),
    'POST /accounts/users/set-allow-marketing-push': setPush('allow_marketing_push'),
    'POST /accounts/users/set-allow-service-push': setPush('allow_service_push'),
    'POST /accounts/users/:userId/notification/crew': setNotification(true, 'crew'),
    'DELETE /accounts/users/:userId/notification/crew': setNotification(false, 'crew'),
    'POST /accounts/users/:userId/notification/keyword': setNotification(true, 'keyword'),
    'DELETE /accounts/users/:userId/notification/keyword': setNotification(false, 'keyword'),

    'GET /accounts/users/:userId/keywords': ({ me, page }) => page(me.keywords),
    'POST /accounts/users/:userId/keywords': ({ me, body, page }) => {
      me.keywords.unshift({ id: world.newId(), keyword: String(body.keyword) });
      return page(me.keywords);
    },
    'DELETE /accounts/users/:userId/keywords/:keywordId': ({ me, params, page }) => {
      const keyword = me.keywords.find(({ id }) => id === Number(params.keywordId));
      world.remove(me.keywords, keyword ?? refuse(400, 10203));
      return page(me.keywords);
    },
    'GET /accounts/users/:userId/notifications': ({ me, page }) => ({
      data: page(me.notifications),
    }),
    'POST /accounts/users/:userId/notifications/read-all': ({ me }) => {
      me.notifications = me.notifications.map((entry) => ({ ...entry, is_unread: false }));
      return {};
    },
  };
}
