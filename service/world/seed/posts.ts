/*
 * Writes the posts of the community, of the crews and of one very active member. `seedPosts` first
 * makes bare plans with an id, a time and a writer, sorts them from oldest to newest, and only
 * then has each turned into text, pictures, likes and comments. That order matters: the post
 * writer remembers when it last used a text, comments are numbered as they are written, and a crew
 * takes over the time of its latest post. The crews passed in are changed on the way.
 */
import type { ActivityStats, Media } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { categoryOfPost } from '../configuration';
import { byId } from '../records';
import { areaAround, placesOn } from '../texts/places';
import { type PostText, postCategories, type Topic } from '../texts/posts/topic';
import { topics } from '../texts/posts/topics';
import type { Crew, Member, Post, PostComment, TimeByMember } from '../types';
import { type Chance, DAY } from './chance';
import { BUSY_ID, DEMO_ID, doneBy, likedBy } from './members';
import { recordOf } from './records';

const COUNT = 450;
/** The age of the oldest post, in days. */
const DAYS = 75;
/** The number of the busy member's activity records within a year. */
const RECORDS = 300;
/**
 * Must stay above `COUNT`, or the records would share ids with the other posts: those use 1 to
 * 450, the records 1,000 to 1,299.
 */
const FIRST_RECORD = 1_000;
/** The sports of eight successive records: mostly running, then hiking. */
const WEEK = [2, 2, 1, 2, 3, 2, 5, 4];

/** A post to be written; with a `sport`, an activity record of it. */
type Plan = { id: number; time: number; writerId: number; crew?: Crew; sport?: number };

/** Posts of the community and of crews. Each kind has its own numbers, which overlap. */
export function seedPosts(
  chance: Chance,
  members: Member[],
  everybody: Member[],
  crews: Crew[],
  origin: string,
): Post[] {
  const { random, now } = chance;
  let crewPosts = 0;
  const all = Array.from({ length: COUNT }, (_, index): Plan => {
    const isInCrew = index % 3 === 2;
    if (isInCrew) crewPosts += 1;
    // Posts lie four hours apart (75 days / 450), and the random shift is at most one hour, so
    // they keep their order and none is in the future. Crew posts go by turns to the first crew
    // and to one of the next 41, so the first crew gets half of them.
    return {
      id: index + 1,
      time: now - ((COUNT - index) / COUNT) * DAYS * DAY - random.whole(0, 3_600_000),
      writerId: index % 20 === 7 ? DEMO_ID : random.one(members).id,
      crew: isInCrew ? crews[crewPosts % 2 ? 0 : random.whole(1, 41)] : undefined,
    };
  });
  const year = Array.from({ length: RECORDS }, (_, index): Plan => {
    const time = now - ((RECORDS - index) / RECORDS) * 365 * DAY;
    return { id: FIRST_RECORD + index, time, writerId: BUSY_ID, sport: WEEK[index % WEEK.length] };
  });

  // One writer serves all posts, since it keeps the memory of used texts and the last comment
  // number.
  const writePost = createPostWriter(chance, members, everybody, origin);
  let crewNumber = 0;
  return [...all, ...year]
    .sort((one, other) => one.time - other.time)
    .map((plan): Post => {
      const { id, writerId, crew } = plan;
      if (!crew) return writePost(plan);
      crewNumber += 1;
      // Later posts overwrite this, so the last value is the newest only because the plans are
      // sorted by time.
      crew.latest_content_created_at = koreanTime(plan.time);
      // A crew must be older than its first post.
      if (Date.parse(crew.created_at) > plan.time) crew.created_at = koreanTime(plan.time - DAY);
      // Only members write in a crew, so the owner steps in for an outsider. The change is made in
      // the plan, before writing, so that replies to comments come from the same person. Crew
      // posts have ids divisible by 3, which makes one in five private (6, 21, 36) and one in
      // twenty pinned (3, 63).
      return {
        ...writePost({ ...plan, writerId: crew.members.has(writerId) ? writerId : crew.ownerId }),
        type: 2,
        crewId: crew.id,
        crew_board_id: crewNumber,
        is_private: id % 15 === 6,
        is_pinned: id % 60 === 3,
      };
    });
}

const isRecord = ({ category }: PostText) => category === 'record';
type Subject = { topic: Topic; postText: PostText };
const subjects = topics.flatMap((topic) =>
  topic.posts.map((postText): Subject => ({ topic, postText })),
);

/** Returns a function that makes up a post, with its pictures, activity record and comments. */
function createPostWriter(chance: Chance, members: Member[], everybody: Member[], origin: string) {
  const { random } = chance;
  const writeComments = createCommentWriter(chance, members);
  const usedAt = new Map<PostText, number>();

  /** Chooses a text that hasn't been used for long. */
  const choose = ({ crew, sport, time }: Plan) => {
    const activity = crew?.activity?.name ?? '';
    // Without a crew activity or a sport, the respective condition lets every subject through. At
    // least one subject must fit, because `reduce` has no start value and throws on an empty list.
    const fitting = subjects.filter(
      ({ topic, postText }) =>
        (!activity || topic.activities.includes(activity)) &&
        (!sport || (topic.sport === sport && isRecord(postText))),
    );
    const last = ({ postText }: Subject) => usedAt.get(postText) ?? 0;
    // From a random half of the fitting texts, the one unused for longest wins; a text not used
    // yet counts as 0 and comes before the used ones. With 10 fitting texts, 5 are compared.
    const chosen = random
      .some(fitting, Math.ceil(fitting.length / 2))
      .reduce((one, other) => (last(other) < last(one) ? other : one));
    usedAt.set(chosen.postText, time);
    return chosen;
  };

  const viewCount = ({ size }: TimeByMember) => size * random.whole(4, 12) + random.whole(10, 200);

  return (plan: Plan): Post => {
    const { id, time, writerId } = plan;
    const { topic, postText } = choose(plan);
    const place = random.one(placesOn[topic.ground]);
    const record =
      isRecord(postText) && topic.sport
        ? recordOf(topic.sport, postText.distance, random)
        : undefined;
    // The same filling serves the post and its comments, so both name the same place and distance.
    const fill = createFilling(place.name, record);
    const photos = chance
      .photos(postText.pictures, random.whole(1, 5), id)
      .map((image): Media => ({ id: image.id, media_type: 0, image }));
    const isSomewhere = postText.category !== 'gear' && postText.category !== 'question';
    const likes = likedBy(chance, everybody);
    const saves = doneBy(chance, members, 15);
    if (id % 9 === 5) saves.set(DEMO_ID, koreanTime(time));
    return {
      id,
      type: 1,
      crew_board_id: undefined,
      writerId,
      created_at: koreanTime(time),
      category: categoryOfPost(Object.keys(postCategories).indexOf(postText.category) + 1),
      content: fill(postText.text),
      medias: id % 12 === 2 ? [sampleVideo(chance, id, origin), ...photos] : photos,
      video_link: '',
      location: isSomewhere ? place : undefined,
      area: isSomewhere ? areaAround(place) : byId(members, writerId).info.area,
      is_private: false,
      is_pinned: false,
      view_count: viewCount(likes),
      activity_stats: record,
      likes,
      saves,
      comments: writeComments(plan, topic, postText).map((comment) => ({
        ...comment,
        content: fill(comment.content),
      })),
    };
  };
}

function sampleVideo({ picture }: Chance, id: number, origin: string): Media {
  const still = picture('forestpath');
  const video = { id, url: `${origin}/files/walk.mp4`, width: 360, height: 640 };
  return { id: still.id, media_type: 1, image: still, video };
}

/** Fills the placeholders for the place and the record's values. */
function createFilling(place = '', record: ActivityStats | undefined) {
  const { distance = 0, elevation = 0 } = record ?? {};
  // One decimal below 10 km, none from there on: 8.34 becomes 8.3, and 12.6 becomes 13.
  const km = distance < 10 ? Math.round(distance * 10) / 10 : Math.round(distance);
  const values: Record<string, string> = { place, km: String(km), height: String(elevation) };
  return (text: string) => text.replace(/\{(\w+)\}/g, (_, name) => values[name] ?? '');
}

/**
 * Returns a function that makes up a post's comments: different ones, written within two days, with
 * the writer's replies.
 */
function createCommentWriter(chance: Chance, members: Member[]) {
  const { random, now } = chance;
  let lastComment = 0;
  return ({ time, writerId }: Plan, topic: Topic, postText: PostText): PostComment[] => {
    const fitting = isRecord(postText)
      ? [...postText.comments, ...topic.recordComments]
      : postText.comments;
    // A recent post has a shorter span, so that no comment is dated after now.
    const end = Math.min(now, time + 2 * DAY);
    const say = (by: number, content: string, at: number, parent_id?: number) => {
      lastComment += 1;
      return {
        ...{ id: lastComment, writerId: by, parent_id, content, created_at: koreanTime(at) },
        ...{ medias: [], mentions: [], likes: doneBy(chance, members, 5) },
      };
    };
    // As many commenters as there are texts, so the chosen texts, which can't be more, get
    // different people. The post's writer is left out and appears only in replies.
    const others = random.some(
      members.filter(({ id }) => id !== writerId),
      fitting.length,
    );
    return random
      .some(fitting, random.whole(1, 6))
      .map((text) => ({ text, at: random.whole(time, end) }))
      .sort((one, other) => one.at - other.at)
      .flatMap(({ text, at }, index) => {
        // A text may hold a comment and the writer's reply: "A > B" gives the comment A and the
        // answer B.
        const [said = '', answer] = text.split(' > ');
        // The demo member needs comments on several pages of posts.
        const isDemo = lastComment % 16 === 0 && writerId !== DEMO_ID;
        // `lastComment` is still the previous number when `isDemo` is worked out, so the demo
        // member gets comments 1, 17, 33 and so on, except where that number falls to a reply or
        // the post is its own.
        const comment = say(isDemo ? DEMO_ID : (others[index]?.id ?? 0), said, at);
        return answer
          ? [comment, say(writerId, answer, random.whole(at, end), comment.id)]
          : [comment];
      });
  };
}
