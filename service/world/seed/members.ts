/*
 * Creates the member records that the other seeds refer to by id. `createMember` supplies a full
 * record with empty collections, `makePerson` puts random personal details on it, and the two seed
 * functions turn lists of nicknames into members with follows. `doneBy` and `likedBy` differ only
 * in how they choose a count; both leave the times to `doneBySome`. Members must exist before
 * follows can be drawn from them, and the demo member's fixed details come last.
 */
import type { UserInfo } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { introductions, newcomers, nicknames } from '../texts/people';
import { areas } from '../texts/places';
import type { Member, TimeByMember } from '../types';
import { type Chance, DAY } from './chance';

/** The member whose phone number is printed at the start. */
export const DEMO_ID = 1;
/** Another member with several pages of every list. */
export const BUSY_ID = 2;
export const DEMO_MOBILE = 1012345678;

/**
 * `fields` is spread last, so it replaces the defaults, even with `undefined`. The maps, sets and
 * arrays are new for each call, so members share no state.
 */
export function createMember(id: number, fields: Partial<UserInfo>): Member {
  return {
    id,
    info: {
      id,
      nickname: `쿠아렐${id}`,
      channel: 'mobile',
      is_verified: false,
      vendor: undefined,
      area: undefined,
      interest_area: [],
      crew_interest_areas: [],
      activity: undefined,
      categories: [],
      allow_chatting_push: true,
      allow_marketing_push: false,
      allow_service_push: true,
      notification: {
        crew_notification: { allow_crew_push: true },
        keyword: { allow_keyword_push: true },
      },
      ...fields,
    },
    follows: new Map(),
    blocks: new Set(),
    viewed: [],
    hiddenProducts: new Set(),
    hiddenPosts: new Set(),
    keywords: [],
    notifications: [],
    addresses: [],
    accounts: [],
  };
}

/** A random number of members, up to `most`, with the times of their like, bookmark or follow. */
export const doneBy = (chance: Chance, members: Member[], most: number): TimeByMember =>
  doneBySome(chance, members, chance.random.whole(0, most));

/** The same for likes: most records get a few, and a few get very many. */
export const likedBy = (chance: Chance, members: Member[], most = members.length): TimeByMember =>
  doneBySome(chance, members, Math.ceil(most * (chance.random.whole(0, 1_000) / 1_000) ** 5));

/** The times are spread over fifty days, in order. */
function doneBySome({ random, now }: Chance, members: Member[], count: number): TimeByMember {
  // The last of `count` members gets `latest`, and the others go back in equal steps. With a count
  // of 5 they lie 40, 30, 20, 10 and 0 days before it, so the map's insertion order is also the
  // order of time.
  const latest = now - random.whole(60_000, 10 * DAY);
  const when = (index: number) => koreanTime(latest - (1 - (index + 1) / count) * 50 * DAY);
  return new Map(random.some(members, count).map(({ id }, index) => [id, when(index)]));
}

function makePerson(
  { random, picture }: Chance,
  id: number,
  nickname: string,
  isVendor: boolean,
): Member {
  return createMember(id, {
    nickname,
    mobile: String(id === DEMO_ID ? DEMO_MOBILE : 1_050_000_000 + id),
    image: id % 7 === 0 ? undefined : picture(isVendor ? 'logo' : 'person'),
    description: random.one(introductions),
    area: id === DEMO_ID ? areas[0] : random.one(areas),
    is_verified: random.chance(0.6),
    vendor: isVendor ? { level: 1 } : undefined,
  });
}

/** Members who follow others and join crews, but sell nothing yet. */
export function seedNewcomers(chance: Chance, members: Member[]): Member[] {
  // Ids go on from the end of `members`, so they stay unique as long as that list is numbered from
  // 1 without gaps. Follows are drawn from `members` alone, so newcomers don't follow one another.
  return chance.random.some(newcomers, newcomers.length).map((nickname, index) => {
    const member = makePerson(chance, members.length + index + 1, nickname, false);
    member.follows = doneBy(chance, members, 20);
    return member;
  });
}

export function seedMembers(chance: Chance): Member[] {
  // Every twelfth member sells as a business.
  const members = nicknames.map((nickname, index) =>
    makePerson(chance, index + 1, nickname, index % 12 === 11),
  );
  // A second pass, because `doneBy` can only pick from the complete list. It may pick the member
  // itself, hence the deletion.
  for (const member of members) {
    member.follows = doneBy(chance, members, 70);
    member.follows.delete(member.id);
  }
  // The first nickname got id 1, so this is `DEMO_ID`.
  const demo = members[0];
  if (demo) {
    Object.assign(demo.info, {
      is_verified: true,
      interest_area: areas.slice(11, 12),
      description: introductions[0],
    });
    demo.keywords = ['텐트', '등산화'].map((keyword, index) => ({ id: index + 1, keyword }));
    demo.addresses = [
      {
        id: 1,
        name: '고라니',
        phone_number: `0${DEMO_MOBILE}`,
        zonecode: '04790',
        road_address: '서울 성동구 성수이로 12',
        jibun_address: '서울 성동구 성수동1가 656-1',
        detailed_address: '301호',
        is_used: true,
      },
    ];
    demo.accounts = [
      {
        id: 1,
        bank_code: '088',
        bank_name: '신한은행',
        bank_account_number: '000123456789',
        bank_account_holder: '고라니',
        bank_account_status: 1,
        is_default: true,
      },
    ];
  }
  return members;
}
