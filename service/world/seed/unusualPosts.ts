/*
 * Overwrites a few ordinary posts with contents that strain the layout. The replacements are built
 * first, with media ids from one running counter, and then copied into existing posts, which keep
 * their own id, writer and other fields. The posts must therefore be seeded before, and enough of
 * them must exist to fill the places.
 */
import type { Media } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { pictureAt } from '../../pictures/address';
import type { PictureKind } from '../../pictures/draw';
import { categoryOfPost } from '../configuration';
import { longReport } from '../texts/longReport';
import { longTalk, mealsOnTheHill } from '../texts/longTalk';
import type { Member, Post, PostComment } from '../types';

const MINUTE = 60_000;
/** The number of ordinary posts above them in the list. */
const ABOVE = 14;
const EVENT = 'https://example.com/outdoor';

/**
 * Replaces some posts by extreme cases: a single word, 3,000 characters, many pictures, no text.
 */
export function makeUnusualPosts(
  posts: Post[],
  members: Member[],
  origin: string,
  now: number,
): void {
  let lastMedia = 900_000;
  // The counter gives both the id and the number of the picture: 900,001 leaves 1 and asks for 10,
  // the next asks for 20. The two mountains of the long report thus differ.
  const photos = (...kinds: PictureKind[]) =>
    kinds.map((kind): Media => {
      lastMedia += 1;
      const image = { ...pictureAt(origin, kind, (lastMedia % 900) * 10), id: lastMedia };
      return { id: lastMedia, media_type: 0, image };
    });
  // `film` has to follow directly, because it reads `lastMedia` as the id of this still.
  const [still] = photos('riverrun');
  const film: Media | undefined = still && {
    ...still,
    media_type: 1,
    video: { id: lastMedia, url: `${origin}/files/walk.mp4`, width: 360, height: 640 },
  };
  const category = categoryOfPost(2);
  // Spread first into each replacement, so that its own fields win. It clears what the ordinary
  // post may have had, such as an activity record that wouldn't fit the new category.
  const plain = { video_link: '', activity_stats: undefined, medias: [], category };

  const unusual: Partial<Post>[] = [
    { ...plain, content: '도착!', medias: photos('summit') },
    {
      ...plain,
      content: longReport,
      medias: photos(
        'sunrise',
        'mountain',
        'nightmountain',
        'forestpath',
        'autumn',
        'summit',
        'mistforest',
        'boot',
        'bigpack',
        'mountain',
      ),
      comments: manyComments(members, now),
    },
    { ...plain, content: '', medias: photos('sunrise') },
    {
      ...plain,
      content: '매듭 묶는 법을 천천히 보여 주는 영상이에요. 저는 이걸 보고 드디어 이해했습니다.',
      video_link: 'https://www.youtube.com/watch?v=ridge',
      location: undefined,
    },
    { ...plain, content: '', medias: film ? [film] : [] },
    {
      ...plain,
      content: `이번 달 행사 안내가 올라왔어요. 신청은 여기에서 하시면 됩니다.\n${EVENT}`,
      location: undefined,
    },
  ];
  // With 100 posts of this type, the six at positions 80 to 85 are taken and 14 stay behind them.
  // With fewer than 20, some of the unusual posts find no place.
  const latest = posts.filter(({ type }) => type === 1).slice(-unusual.length - ABOVE, -ABOVE);
  // Changes the posts in place, so other references to them remain valid. A field set to
  // undefined, such as `location`, is copied too and erases the old value.
  for (const [index, post] of latest.entries()) Object.assign(post, unusual[index]);
}

/** Comments for a post with a very long discussion. */
function manyComments(members: Member[], now: number): PostComment[] {
  const count = longTalk.length + mealsOnTheHill.length;
  // The index sets both id and time, so it has to run on through the two lists. The first comment
  // is `count` minutes old and the last is one minute old.
  const comment = (index: number, content: string, parent_id?: number): PostComment => ({
    ...{ id: 500_000 + index, parent_id, content },
    writerId: members[(index * 7) % members.length]?.id ?? 1,
    created_at: koreanTime(now - (count - index) * MINUTE),
    medias: [],
    mentions: [],
    likes: new Map(),
  });
  const first = longTalk.map((text, index) => comment(index, text));
  // The answers all hang on the third comment from the end. If the talk had fewer than three, they
  // would become ordinary comments without a parent.
  const asked = first.at(-3)?.id;
  const answers = mealsOnTheHill.map((text, index) =>
    comment(longTalk.length + index, text, asked),
  );
  return [...first, ...answers];
}
