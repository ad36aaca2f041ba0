import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownMetrics, sportOf } from '@/foundation/activityRecord';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_FEED_LIST_CONTENT_FOLD } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { beginningOf, firstWords } from '@/foundation/text';
import type { CrewData, FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { MediaStrip } from './MediaStrip';
import { openPost } from './openPost';
import { PostActions } from './PostActions';
import { PostBadges } from './PostBadges';
import { PostMetrics } from './PostMetrics';
import { PostWriter } from './PostWriter';
import { postLabel } from './postTexts';

type FeedExpandListItemProps = {
  data: FeedData;
  /** Lets its video play; the list sets it for one card at a time. */
  isViewable?: boolean;
  /** Passed to the page of a community post: where it was opened from. */
  entryPoint?: string;
  /** On a crew's page, where cards have a menu instead of badges. */
  isCrewDetail?: boolean;
  crewData?: Partial<CrewData>;
  handlePressBtnFeedMore?: (post: FeedData) => void;
};

/** A post with its whole content, as wide as the screen. */
export const FeedExpandListItem = observer(function FeedExpandListItem({
  data,
  isViewable = true,
  entryPoint,
  isCrewDetail = false,
  crewData,
  handlePressBtnFeedMore,
}: FeedExpandListItemProps) {
  const { sportTypeList } = useStore().DataStore;
  const { activity_stats } = data;
  const content = data.content ?? '';
  const { shown, spokenText, isFolded, unfold } = useFold(data.id, content);
  const sport = sportOf(activity_stats, sportTypeList);
  const crew = isCrewDetail ? crewData : undefined;
  const crewEntry = isCrewDetail ? 'crew' : 'find';

  const open = (isGoToCommentList?: boolean) =>
    openPost(data, {
      crewData: crew,
      isGoToCommentList,
      entryPoint: data.type === 1 ? entryPoint : crewEntry,
    });
  return (
    <View>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={postLabel(data, spokenText, sport)}
        feedback="highlight"
        style={StyleSheet.absoluteFill}
        onPress={() => open()}
      />
      {!isCrewDetail && <PostBadges post={data} sport={sport} style={styles.inner} />}
      <PostWriter
        post={data}
        onMore={isCrewDetail ? () => handlePressBtnFeedMore?.(data) : undefined}
      />
      {shown !== '' && (
        <View aria-hidden style={styles.inner}>
          <CustomText style={styles.content}>{shown}</CustomText>
        </View>
      )}
      {isFolded && (
        <Pressable accessibilityRole="button" style={styles.more} onPress={unfold}>
          <CustomText style={styles.moreText}>{`...${strings.see_more}`}</CustomText>
        </Pressable>
      )}
      <PostMetrics
        metrics={shownMetrics(sport?.metrics_for_list, activity_stats)}
        style={[styles.inner, styles.metrics, content === '' && styles.withoutText]}
      />
      <MediaStrip post={data} isViewable={isViewable} onPressAround={() => open()} />
      <PostActions post={data} crewData={crew} onComments={() => open(true)} />
    </View>
  );
});

/** Folds a long text until the user expands it. */
function useFold(id: FeedData['id'], content: string) {
  const isLong = content.length > MAX_LENGTH_FEED_LIST_CONTENT_FOLD;
  const [unfolded, setUnfolded] = useState<FeedData['id']>();
  // Lists reuse cards for other posts, which start folded. So does a text that was short for a
  // while.
  if (unfolded !== undefined && (!isLong || unfolded !== id)) setUnfolded(undefined);
  const isFolded = isLong && unfolded !== id;
  return {
    isFolded,
    shown: isFolded ? beginningOf(content, MAX_LENGTH_FEED_LIST_CONTENT_FOLD) : content,
    /** Ends at a whole word for screen readers, which would spell out a partial one. */
    spokenText: isFolded ? firstWords(content, MAX_LENGTH_FEED_LIST_CONTENT_FOLD) : content,
    unfold: () => setUnfolded(id),
  };
}

const styles = StyleSheet.create({
  inner: { marginHorizontal: 20, pointerEvents: 'none' },
  content: { ...typeScale.body, marginBottom: 15 },
  more: { alignSelf: 'flex-start', marginTop: -15, paddingHorizontal: 20, paddingVertical: 12 },
  moreText: { ...typeScale.body, color: colors.$txt_secondary },
  metrics: { marginBottom: 12 },
  withoutText: { marginTop: 4 },
});
