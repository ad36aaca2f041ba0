import type { ActivityStats, Media } from '../../../src/api/types';
import { koreanTime } from '../../core/clock';
import { categoryOfPost } from '../configuration';
import { comments, replies } from '../texts/people';
import { areaAround, placesOn } from '../texts/places';
import { stories } from '../texts/posts';
import type { Crew, Member, Post, PostComment } from '../types';
import { type Chance, DAY } from './chance';
import { DEMO_ID, doneBy } from './members';

const COUNT = 450;
/** The last of them is this many days old. */
const DAYS = 75;

type Occasion = { id: number; time: number; writerId: number };
type Wanted = { activity?: string; sport?: number };

/** Makes up posts, each with its pictures, its record and what others say to it. */
export function createTeller(chance: Chance, members: Member[], origin: string, firstComment = 0) {
  const { random, now, picture } = chance;
  let lastComment = firstComment;

  const commentsOn = (time: number): PostComment[] => {
    const written = Array.from({ length: random.whole(0, 6) }, () => ({
      at: random.whole(time, now),
      isReply: random.chance(0.25),
    })).sort((one, other) => one.at - other.at);
    const parents: number[] = [];
    return written.map(({ at, isReply }) => {
      lastComment += 1;
      const writer = random.one(members);
      const parent = isReply && parents.length > 0 ? random.one(parents) : undefined;
      if (!parent) parents.push(lastComment);
      return {
        id: lastComment,
        // The first member has joined in several pages of posts, and saved as many.
        writerId: lastComment % 20 === 0 ? DEMO_ID : writer.id,
        parent_id: parent,
        content: random.one(parent ? replies : comments),
        created_at: koreanTime(at),
        medias: [],
        mentions: [],
        likes: doneBy(chance, members, 5),
      };
    });
  };

  /** One of an activity, or the record of a sport; without a wish of any kind. */
  return ({ id, time: from, writerId }: Occasion, { activity, sport }: Wanted = {}): Post => {
    const story = random.one(
      stories.filter(
        (each) =>
          (!activity || each.activities.includes(activity)) && (!sport || each.sport === sport),
      ),
    );
    const isRecord = sport !== undefined || (story.records.length > 0 && random.chance(0.55));
    const place = random.one(placesOn[story.ground]);
    const [text, ...shown] = random.one(isRecord ? story.records : story.tales);
    const isQuestion = text.endsWith('?') || text.includes('질문');
    const time = from - random.whole(0, 3_600_000);
    const photos = chance
      .photos(shown, random.whole(1, 5), id)
      .map((image): Media => ({ id: image.id, media_type: 0, image }));
    const still = picture('forestpath');
    const video: Media = {
      id: still.id,
      media_type: 1,
      image: still,
      video: { id, url: `${origin}/files/walk.mp4`, width: 360, height: 640 },
    };
    const saves = doneBy(chance, members, 15);
    return {
      id,
      type: 1,
      crew_board_id: undefined,
      writerId,
      created_at: koreanTime(time),
      category: categoryOfPost(isRecord ? 1 : isQuestion ? 5 : random.whole(2, 4)),
      content: text.replaceAll('{place}', place.name ?? ''),
      medias: id % 12 === 2 ? [video, ...photos] : photos,
      video_link: '',
      location: place,
      area: areaAround(place),
      is_private: false,
      is_pinned: false,
      view_count: random.whole(10, 3_000),
      activity_stats: isRecord && story.sport ? recordOf(story.sport, chance) : undefined,
      likes: doneBy(chance, members, 70),
      saves,
      comments: commentsOn(time),
    };
  };
}

/** Posts of the community and of crews, each kind with numbers of its own, which overlap. */
export function seedPosts(
  chance: Chance,
  members: Member[],
  crews: Crew[],
  origin: string,
): Post[] {
  const { random, now } = chance;
  const tell = createTeller(chance, members, origin);
  let crewPosts = 0;

  return Array.from({ length: COUNT }, (_, index): Post => {
    const crew = index % 3 === 2 ? crews[crewPosts % 2 ? 0 : random.whole(1, 41)] : undefined;
    if (crew) crewPosts += 1;
    const time = now - ((COUNT - index) / COUNT) * DAYS * DAY;
    const writerId = index % 20 === 7 ? DEMO_ID : random.one(members).id;
    const post = tell({ id: index + 1, time, writerId }, { activity: crew?.activity?.name });
    if (index % 9 === 4) post.saves.set(DEMO_ID, post.created_at);
    if (!crew) return post;
    return {
      ...post,
      type: 2,
      crewId: crew.id,
      crew_board_id: crewPosts,
      writerId: crew.members.has(writerId) ? writerId : crew.ownerId,
      is_private: index % 15 === 5,
      is_pinned: index % 60 === 2,
    };
  });
}

/** Kilometres an hour, from and to, by sport. */
const speeds: [number, number][] = [
  [2, 4],
  [8, 14],
  [18, 32],
  [1, 3],
  [0, 0],
];

function recordOf(sport: number, { random }: Chance): ActivityStats {
  const [slow, fast] = speeds[sport - 1] ?? [0, 0];
  const speed = random.whole(slow * 10, fast * 10) / 10;
  const seconds = random.whole(1_500, 12_000);
  const distance = Math.round((speed * seconds) / 36) / 100;
  return {
    sport_type_id: sport,
    moving_time: seconds,
    hours: Math.floor(seconds / 3600),
    minutes: Math.floor((seconds % 3600) / 60),
    seconds: seconds % 60,
    distance,
    speed,
    elevation: sport === 1 ? random.whole(180, 1_200) : random.whole(5, 240),
    pace_per_1km: distance && Math.floor(seconds / distance),
    pace_per_100m: distance && Math.floor(seconds / distance / 10),
  };
}
