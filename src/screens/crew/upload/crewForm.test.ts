import { expect, it } from 'vitest';
import type { Medium } from '@/foundation/media/medium';
import type { MediaPick } from '@/platform/media/pick.types';
import type { CrewData } from '@/records';
import { shownMedia, withCover, withoutMedium, withPicks } from '@/ui/form/media/mediaList';
import { testEachField } from '../../../../test/testEachField';
import { bodyOf, type CrewForm, hasChanged, initialForm, missingFields } from './crewForm';

const crew = {
  title: '새벽반',
  description: '해 뜨기 전에 올라요',
  images: [1, 2, 3].map((id) => ({ id, url: `${id}` })),
} as Partial<CrewData>;
const opened = initialForm(crew, 4);
const none = { images: [], videos: [] };
const [first, second] = shownMedia(opened.photos) as [Medium, Medium];

testEachField<CrewForm>({
  opened,
  others: {
    photos: withoutMedium(opened.photos, second),
    title: '저녁반',
    description: '퇴근하고 올라요',
    activityId: 5,
  },
  request: (form) => bodyOf(form, none),
  hasChanged,
});

it.each([
  [{}, []],
  [{ title: ' \u3164 ' }, ['title']],
  [{ description: '\n \u2800' }, ['description']],
  [{ activityId: -1 }, ['activityId']],
  [{ photos: { items: [] } }, ['photos']],
  [initialForm(), ['photos', 'title', 'activityId', 'description']],
])('a form with %j has the missing fields %j', (changes, missing) => {
  expect(missingFields({ ...opened, ...changes })).toEqual(missing);
});

it('detects changed photos, and sends the cover first', () => {
  const same = { ...opened, photos: withCover(opened.photos, first) };
  expect(hasChanged(same, opened)).toBe(false);
  const covered = { ...opened, photos: withCover(opened.photos, second) };
  expect(hasChanged(covered, opened)).toBe(true);
  expect(bodyOf(covered, none).image_ids).toEqual([2, 1, 3]);
  const fewer = { ...opened, photos: withoutMedium(opened.photos, second) };
  expect(hasChanged(fewer, opened)).toBe(true);
  expect(bodyOf(fewer, none).image_ids).toEqual([1, 3]);
  const photo = { id: 'a', uri: 'file:///a', kind: 'image' } as MediaPick;
  const more = { ...opened, photos: withPicks(opened.photos, [photo]) };
  expect(hasChanged(more, opened)).toBe(true);
});

it('sends the title as typed, and the description with long gaps shortened', () => {
  const description = `\n첫 줄\n\n\n\n둘째${' '.repeat(100)}줄 `;
  expect(bodyOf({ ...opened, title: ' 새벽반 ', description }, none)).toMatchObject({
    title: ' 새벽반 ',
    description: `첫 줄\n\n둘째${' '.repeat(80)}줄`,
  });
});
