import { shownMetrics } from '@/foundation/activityRecord';
import { isVideo } from '@/foundation/media/medium';
import { strings } from '@/foundation/strings';
import { fillText, firstWords } from '@/foundation/text';
import type { FeedData, SportType } from '@/records';
import { labels } from '@/ui/basic/labels';

const TITLE_LENGTH = 30;

/** A title for posts, which have none: the first words, or a description of the content. */
export function postTitle({ content, medias = [], category }: FeedData): string {
  const [line = ''] = (content ?? '').trim().split('\n');
  if (line) return firstWords(line, TITLE_LENGTH);
  const photos = medias.filter((medium) => !isVideo(medium)).length;
  const shown = [
    photos > 0 && fillText(strings.photo_count, photos),
    photos < medias.length && labels.video,
  ];
  return shown.filter(Boolean).join(', ') || (category?.name ?? '');
}

/** "활동기록 ∙ 등산" */
export const categoryText = ({ category }: FeedData, sport?: SportType): string =>
  [category?.name ?? '', ...(sport ? [sport.name] : [])].join(' ∙ ');

/** The accessibility label of a post's card. */
export function postLabel(post: FeedData, text: string, sport?: SportType): string {
  const metrics = shownMetrics(sport?.metrics_for_list, post.activity_stats);
  return [
    post.type === 2 && post.crew?.title,
    categoryText(post, sport),
    text || postTitle(post),
    ...metrics.map(({ label, value }) => `${label} ${value}`),
  ]
    .filter(Boolean)
    .join(', ');
}
