/*
 * Builds a fixed set of posts at module load and shows them in two lists, one expanded and one
 * short. The samples state only what makes each post special, and a mapping step supplies the
 * remaining fields. Both pages call fillLists after mounting and share the same array. The
 * expanded list also tracks which post is playing.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { FeedExpandListItem } from '@/components/post/FeedExpandListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { usePlayingPost } from '@/components/post/usePlayingPost';
import { colors } from '@/foundation/colors';
import type { ActivityStats, FeedData, Media } from '@/records';
import { fillLists } from '../lists';

const shapes = [
  [1200, 900],
  [900, 1200],
  [1000, 1000],
  [1600, 500],
] as const;

/**
 * Shared by photos and videos, so each picture gets its own id and address. The numbers depend on
 * the order in which the samples below are evaluated.
 */
let pictures = 0;
/**
 * The first call raises the counter to 1 and so takes the second shape, 900 by 1200, with an
 * address ending in -10. The fourth wraps round to 1200 by 900.
 */
function photo(kind: string): Media {
  pictures += 1;
  const [width, height] = shapes[pictures % shapes.length] ?? shapes[0];
  const url = `/pictures/${kind}-${pictures * 10}.JPEG`;
  return { id: pictures, media_type: 0, image: { id: pictures, url, width, height } };
}
/**
 * The spread comes first: it raises the counter, so the video below shares the id of its still
 * picture, and it lets media_type override the photo's 0.
 */
const video = (width: number, height: number): Media => ({
  ...photo('forestpath'),
  media_type: 1,
  video: { id: pictures, url: '/files/walk.mp4', width, height },
});

const activity_stats: ActivityStats = {
  sport_type_id: 1,
  hours: 3,
  minutes: 5,
  seconds: 0,
  distance: 12.4,
  elevation: 1234,
};
const walk = '퇴근하고 북한산 야간 산행. 헤드랜턴 불빛만 따라 걷다 보면 머리가 맑아져요.';

const samples: Partial<FeedData>[] = [
  { content: walk, activity_stats, medias: [photo('nightmountain')] },
  { content: walk.repeat(8), medias: [photo('sunrise'), video(360, 640), photo('summit')] },
  { medias: Array.from({ length: 10 }, () => photo('autumn')) },
  {
    type: 2,
    crew: { id: 4, title: '주말마다 산으로 가는 사람들의 느긋한 모임' },
    crew_board_id: 3,
    is_private: true,
    is_pinned: true,
    content: '좋네요',
    medias: [video(640, 360)],
  },
  { content: '사진 없이 한마디만 남깁니다.\n\n모두 안전 산행하세요!' },
  { content: walk, medias: [video(360, 640), video(640, 360)] },
];

/**
 * The sample is spread last so that its fields win. The fourth one, index 3, gets id 4, 1,500
 * likes and a date three days back, but keeps its own type 2 instead of 1.
 */
const posts = samples.map(
  (sample, index): FeedData => ({
    id: index + 1,
    type: 1,
    category: { id: 1, name: sample.activity_stats ? '활동기록' : '일상' },
    writer: { id: 2, nickname: '산들바람' },
    created_at: new Date(Date.now() - index * 86_400_000).toISOString(),
    like_count: index * 500,
    comment_count: index,
    view_count: index * 1_100,
    ...sample,
  }),
);

/** Posts as the community lists them. */
export function PostPage() {
  useEffect(fillLists, []);
  // The value is compared with post ids. It also goes to the list as extraData, because the data
  // array never changes and rows would otherwise not learn that another post is playing.
  const { playing, viewabilityProps } = usePlayingPost();
  return (
    <LegendList
      id="posts"
      data={posts}
      keyExtractor={({ id }) => String(id)}
      estimatedItemSize={500}
      extraData={playing}
      renderItem={({ item }) => (
        <View style={{ borderBottomWidth: 1, borderColor: colors.$border_2, paddingTop: 16 }}>
          <FeedExpandListItem data={item} isViewable={item.id === playing} />
        </View>
      )}
      style={{ flex: 1 }}
      {...viewabilityProps}
    />
  );
}

/** Posts in their short form. */
export function ShortPostPage() {
  useEffect(fillLists, []);
  return (
    <LegendList
      data={posts}
      keyExtractor={({ id }) => String(id)}
      estimatedItemSize={140}
      renderItem={({ item, index }) => <FeedListItem data={item} index={index} />}
      style={{ flex: 1 }}
    />
  );
}
