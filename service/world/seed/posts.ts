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

/** Posts of the community and of crews, each kind with numbers of its own, which overlap. */
export function seedPosts(
  chance: Chance,
  members: Member[],
  crews: Crew[],
  origin: string,
): Post[] {
  const { random, now, picture } = chance;
  let crewPosts = 0;
  let lastComment = 0;

  const commentsOn = (time: number): PostComment[] => {
    const written = Array.from({ length: random.whole(0, 6) }, () => ({
      at: random.whole(time, now),
      isReply: random.chance(0.25),
    })).sort((one, other) => one.at - other.at);
    const parents: number[] = [];
    return written.map(({ at, isReply }) => {
      lastComment += 1;
      const writer = random.one(members);
      const parent = isReply && parents.length > 0 ? random.one(parents) : null;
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

  return Array.from({ length: COUNT }, (_, index): Post => {
    const crew = index % 3 === 2 ? crews[crewPosts % 2 ? 0 : random.whole(1, 41)] : undefined;
    if (crew) crewPosts += 1;
    const writerId = index % 20 === 7 ? 1 : random.one(members).id;
    const activity = crew?.activity?.name;
    const story = random.one(
      stories.filter(({ activities }) => !activity || activities.includes(activity)),
    );
    const isRecord = story.records.length > 0 && random.chance(0.55);
    const place = random.one(placesOn[story.ground]);
    const [text, ...shown] = random.one(isRecord ? story.records : story.tales);
    const isQuestion = text.endsWith('?') || text.includes('질문');
    const time = now - ((COUNT - index) / COUNT) * DAYS * DAY - random.whole(0, 3_600_000);
    const photos = chance
      .photos(shown, random.whole(1, 5), index + 1)
      .map((image): Media => ({ id: image.id, media_type: 0, image }));
    const still = picture('forestpath');
    const video: Media = {
      id: still.id,
      media_type: 1,
      image: still,
      video: { id: index + 1, url: `${origin}/files/walk.mp4`, width: 360, height: 640 },
    };
    const saves = doneBy(chance, members, 15);
    if (index % 9 === 4) saves.set(DEMO_ID, koreanTime(time));
    return {
      id: index + 1,
      type: crew ? 2 : 1,
      crewId: crew?.id,
      crew_board_id: crew ? crewPosts : null,
      writerId: crew && !crew.members.has(writerId) ? crew.ownerId : writerId,
      created_at: koreanTime(time),
      category: categoryOfPost(isRecord ? 1 : isQuestion ? 5 : random.whole(2, 4)),
      content: text.replaceAll('{place}', place.name ?? ''),
      medias: index % 12 === 1 ? [video, ...photos] : photos,
      video_link: '',
      location: place,
      area: areaAround(place),
      is_private: Boolean(crew) && index % 15 === 5,
      is_pinned: Boolean(crew) && index % 60 === 2,
      view_count: random.whole(10, 3_000),
      activity_stats: isRecord && story.sport ? recordOf(story.sport, chance) : null,
      likes: doneBy(chance, members, 70),
      saves,
      comments: commentsOn(time),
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
