import { afterAll, beforeAll, expect, test } from 'vitest';
import { getBoardsBoardid } from '@/api/boards';
import { setAccessToken } from '@/api/client';
import { getCrewsCrewidBoardsBoardid } from '@/api/crews';
import type { MediaPick } from '@/platform/media/pick.types';
import type { FeedData, SportType } from '@/records';
import { mediaReferences, storedMedia, withCover, withPicks } from '@/ui/form/media/mediaList';
import { type Service, startService } from '../../../../service/testing';
import { appConfig } from '../../../../service/world/configuration';
import { testEachField } from '../../../../test/testEachField';
import { fromServer, NONE, type PostForm, toServer } from './postForm';
import { isReady, isSendable, isUnsaved } from './postRules';
import { targetOf } from './postTarget';
import { activityStats, type RecordValues } from './record/recordValues';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());

const { board_categories: categories = [], sport_types: sportTypes = [] } = appConfig('');
const opening = { isRecord: false, categories, sportTypes };
const nothing = { images: [], videos: [] };

/** Everything that readers see; pictures are compared by id. */
const shown = ({ medias = [], view_count, ...post }: FeedData) => ({
  ...post,
  medias: medias.map(({ media_type, image, video }) => [media_type, image.id, video?.id]),
});

test('saving an unchanged post changes nothing, in a crew and outside', async () => {
  const { posts } = service.world;
  const some = [
    ...posts.filter(({ activity_stats }) => activity_stats).slice(0, 20),
    ...posts.filter(({ crewId }) => crewId).slice(0, 20),
    ...posts.filter(({ medias }) => medias.some(({ video }) => video)).slice(0, 5),
  ];
  expect(some).toHaveLength(45);
  for (const { id, writerId, crewId, crew_board_id } of some) {
    setAccessToken(service.signIn(writerId).access);
    const crewData = crewId ? { id: crewId } : undefined;
    const target = targetOf({ isCrewFeed: Boolean(crewId), isPrivate: false, crewData });
    const number = crewId ? Number(crew_board_id) : id;
    const read = async () => {
      const { data } = await (crewId
        ? getCrewsCrewidBoardsBoardid(crewId, number)
        : getBoardsBoardid(number));
      return data;
    };
    const before = await read();
    const isCrewFeed = Boolean(crewId);
    const form = fromServer(before, { ...opening, isCrewFeed, crewData });
    expect(isUnsaved(form, form, categories)).toBe(false);
    const body = toServer(form, mediaReferences(form.media, nothing), categories);
    await target.edit(number, body);
    expect(shown(await read())).toEqual(shown(before));
  }
});

const activity = categories.find(({ is_activity_stats }) => is_activity_stats)?.id ?? NONE;
const other = categories.find(({ is_activity_stats }) => !is_activity_stats)?.id ?? NONE;
const empty = fromServer(undefined, opening);
const record = fromServer(undefined, { ...opening, isRecord: true });
const photo = { id: 'a', uri: 'file:///a', kind: 'image' } as MediaPick;
const [sportType, otherSport] = sportTypes as [SportType, SportType];

const written = fromServer(
  {
    id: 7,
    category: { id: activity, name: '' },
    content: '해돋이',
    activity_stats: { sport_type_id: sportType.id, hours: 1, distance: 5 },
  },
  { ...opening, isCrewFeed: true, crewData: { id: 3 } },
);
testEachField<PostForm, 'postId' | 'areaId' | 'isCrewFeed' | 'crewData'>({
  opened: written,
  others: {
    isPrivate: true,
    categoryId: other,
    content: '안녕',
    videoLink: 'https://youtu.be/tent',
    media: storedMedia([{ media_type: 0, image: { id: 1, url: '' } }]),
    place: { latitude: 1, longitude: 2 },
    record: { ...written.record, hours: 2 },
  },
  request: (form) => toServer(form, mediaReferences(form.media, nothing), categories),
  hasChanged: (form) => isUnsaved(form, written, categories),
});
testEachField<RecordValues, 'storedDistance'>({
  opened: written.record,
  others: {
    sportType: otherSport,
    hours: 2,
    minutes: 3,
    seconds: 4,
    distance: '6.5',
    elevation: '700',
  },
  request: activityStats,
  hasChanged: (record) => isUnsaved({ ...written, record }, written, categories),
});

test.each<[string, PostForm, ready: boolean, sendable: boolean, unsaved: boolean]>([
  ['nothing', empty, false, false, false],
  ['a category', { ...empty, categoryId: other }, false, false, true],
  ['blanks', { ...empty, categoryId: other, content: ' \u3164' }, false, false, true],
  ['a text without category', { ...empty, content: '안녕' }, false, false, true],
  ['a text', { ...empty, categoryId: other, content: '안녕' }, true, true, true],
  [
    'a photo',
    { ...empty, categoryId: other, media: withPicks(empty.media, [photo]) },
    true,
    true,
    true,
  ],
  ['no record', record, false, false, false],
  [
    'a record without sport',
    { ...record, record: { ...record.record, hours: 1 } },
    true,
    false,
    false,
  ],
  ['a record', { ...record, record: { ...record.record, hours: 1, sportType } }, true, true, false],
])('a new post with %s', (_, form, ready, sendable, unsaved) => {
  const opened = form.categoryId === activity ? record : empty;
  expect([
    isReady(form, opened, categories),
    isSendable(form, categories),
    isUnsaved(form, opened, categories),
  ]).toEqual([ready, sendable, unsaved]);
});

test('an edited post can be sent unchanged, but only changes count as unsaved input', () => {
  const medias = [1, 2].map((id) => ({ id, media_type: 0 as const, image: { id, url: `${id}` } }));
  const opened = fromServer({ id: 7, category: { id: other, name: '' }, medias }, opening);
  const asks = (changes: Partial<PostForm>) =>
    isUnsaved({ ...opened, ...changes }, opened, categories);
  expect(isSendable(opened, categories)).toBe(true);
  expect(asks({})).toBe(false);
  expect(asks({ media: withCover(opened.media, opened.media.items[1] as never) })).toBe(true);
  expect(asks({ place: { latitude: 1, longitude: 2 } })).toBe(true);
  expect(asks({ media: { items: [] } })).toBe(false);
});
