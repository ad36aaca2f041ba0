import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { MediaStrip } from '@/components/post/MediaStrip';
import { PostActions } from '@/components/post/PostActions';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { LinkedText } from '@/ui/basic/LinkedText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LocationMap } from '@/ui/map/LocationMap';
import { YoutubePlayer } from '@/ui/player/YoutubePlayer';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { ModalShareActivityRecord } from './ModalShareActivityRecord';
import { PostHead } from './PostHead';
import { RecordGrid } from './RecordGrid';
import type { PostPage } from './usePostPage';

type PostBodyProps = {
  page: PostPage;
  /** Whether the post is visible, so that its video may play. */
  isInSight: boolean;
  /** Scrolls to the comments. */
  onComments: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

/** The post's content, above its comments. */
export const PostBody = observer(function PostBody({
  page,
  isInSight,
  onComments,
  onLayout,
}: PostBodyProps) {
  const [link, setLink] = useState('');
  const [isSharing, setIsSharing] = useState(false);
  const { post, crew, kind, isOwn } = page;
  if (!post) return null;
  const { content, activity_stats, medias = [], location, video_link } = post;
  const [cover] = medias;
  return (
    <View onLayout={onLayout}>
      <PostHead page={page} />
      {content ? (
        <LinkedText
          text={content}
          style={styles.text}
          props={{ selectable: true }}
          onPressLink={setLink}
        />
      ) : null}
      {activity_stats && <RecordGrid page={page} post={post} />}
      {activity_stats && isOwn && cover && (
        <Pressable
          accessibilityRole="button"
          style={styles.share}
          onPress={() => setIsSharing(true)}
        >
          <CustomText fontWeight="medium" style={typeScale.card}>
            {strings.share_message_activity_record}
          </CustomText>
          <Icon name="share" size={20} />
        </Pressable>
      )}
      <MediaStrip post={post} isViewable={isInSight} />
      {location && (
        <View style={styles.inner}>
          <LocationMap location={location} />
        </View>
      )}
      {video_link ? (
        <YoutubePlayer
          videoLink={video_link}
          style={[styles.inner, styles.video]}
          trackProps={{
            place: kind.crewId === undefined ? 'feed' : 'crewfeed',
            type: 'youtube',
            video_id: video_link,
            content_id: post.id,
            title: content ?? '',
          }}
        />
      ) : null}
      <PostActions
        post={post}
        crewData={crew}
        onComments={onComments}
        formatCount={getComma}
        isPostPage
        onFailure={page.reloadAfterRefusal}
      />
      <View style={styles.divider} />
      {link !== '' && <ModalWebView uri={link} onRequestClose={() => setLink('')} />}
      {isSharing && activity_stats && cover && (
        <ModalShareActivityRecord
          feedData={post}
          activityStats={activity_stats}
          imageUrl={cover.image?.url}
          onRequestClose={() => setIsSharing(false)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  text: { ...typeScale.row, paddingHorizontal: 20, paddingTop: 4, paddingBottom: 16 },
  inner: { marginTop: 12, marginHorizontal: 20 },
  video: { marginTop: 24 },
  share: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    marginHorizontal: 20,
    marginBottom: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  divider: { height: 8, backgroundColor: colors.$gray20 },
});
