import { observer } from 'mobx-react-lite';
import { memo, useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { CustomText } from '@/ui/basic/CustomText';
import { IconToggle } from '@/ui/basic/IconToggle';
import { LinkedText } from '@/ui/basic/LinkedText';
import { labels } from '@/ui/basic/labels';
import { growsFreely } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useRowRemoval } from '@/ui/list/useRowRemoval';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { Image } from '@/ui/picture/Image';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { photoBox } from './commentPhoto';
import type { ShownComment } from './thread';

/** In milliseconds: how long a new comment stays highlighted. */
const HIGHLIGHT_DURATION = 3_000;

export type CommentActions = {
  like: (comment: ShownComment, type: 'comment' | 'recomment') => void;
  /** The comment with an optimistic update of its like. */
  shown: (comment: ShownComment) => ShownComment;
  answer: (comment: ShownComment, parentId: number) => void;
  remove: (id: number) => Promise<void>;
  /** The highlight has faded out. */
  onHighlightEnd: (id: number) => void;
  openProfile: (userId?: number) => void;
};

type CommentRowProps = {
  comment: ShownComment;
  /** Id of the comment that a reply belongs to. */
  parentId?: number;
  isOwn: boolean;
  actions: CommentActions;
};

export const CommentRow = memo(function CommentRow({
  comment,
  parentId,
  isOwn,
  actions,
}: CommentRowProps) {
  const { id, writer, created_at } = comment;
  const isReply = parentId !== undefined;
  const age = useTimeAgo(created_at);
  const nickname = writer?.nickname ?? '';
  const side = isReply ? 24 : 32;
  const { removeRow, removingStyle } = useRowRemoval(() => actions.remove(id));
  return (
    <View style={[styles.row, isReply && styles.reply, removingStyle]}>
      {comment.isNewComment && <Highlight onEnd={() => actions.onHighlightEnd(id)} />}
      <Pressable
        accessible={false}
        style={[styles.avatar, { width: side, height: side }]}
        onPress={() => actions.openProfile(writer?.id)}
      >
        <ProfileThumbnail
          uri={getThumbnailUrl(writer?.image?.url, 100)}
          defaultThumbnailSize={isReply ? 16 : 20}
        />
      </Pressable>
      <View style={styles.body}>
        <View style={styles.line}>
          <Pressable
            accessibilityRole="link"
            hitSlop={12}
            style={styles.name}
            onPress={() => actions.openProfile(writer?.id)}
          >
            <CustomText fontWeight="bold" style={typeScale.card} props={{ numberOfLines: 1 }}>
              {nickname}
            </CustomText>
          </Pressable>
          <CustomText style={styles.time}>{age}</CustomText>
        </View>
        <Content comment={comment} isReply={isReply} openProfile={actions.openProfile} />
        <Photo comment={comment} />
        <View style={styles.line}>
          <TextButton
            text={strings.reply_write}
            label={`${nickname}, ${strings.reply_write}`}
            onPress={() => actions.answer(comment, parentId ?? id)}
          />
          {isOwn && (
            <>
              <View style={styles.divider} />
              <TextButton text={strings.to_delete} onPress={removeRow} />
            </>
          )}
        </View>
      </View>
      <LikeButton comment={comment} isReply={isReply} actions={actions} />
    </View>
  );
});

type TextButtonProps = { text: string; label?: string; onPress: () => void };

export const TextButton = ({ text, label, onPress }: TextButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    style={styles.action}
    onPress={onPress}
  >
    <CustomText fontWeight="medium" style={styles.detail}>
      {text}
    </CustomText>
  </Pressable>
);

/** A background that fades out by itself. */
function Highlight({ onEnd }: { onEnd: () => void }) {
  const opacity = useAnimatedValue(1);
  const end = useEvent(onEnd);
  useEffect(() => {
    const fading = Animated.timing(opacity, {
      toValue: 0,
      delay: HIGHLIGHT_DURATION,
      duration: 300,
      useNativeDriver: Platform.OS !== 'web',
    });
    fading.start(({ finished }) => finished && end());
    return () => fading.stop();
  }, [opacity]);
  return <Animated.View testID="mark" style={[styles.mark, { opacity }]} />;
}

type PartProps = { comment: ShownComment };

type LikeButtonProps = PartProps & { isReply: boolean; actions: CommentActions };

const LikeButton = observer(function LikeButton({ comment, isReply, actions }: LikeButtonProps) {
  const { writer, is_like = false, like_count = 0 } = actions.shown(comment);
  return (
    <IconToggle
      icon="heart"
      isSet={is_like}
      label={`${writer?.nickname ?? ''}, ${strings.like}`}
      size={16}
      style={styles.like}
      onPress={() => actions.like(comment, isReply ? 'recomment' : 'comment')}
    >
      {like_count > 0 && <CustomText style={styles.detail}>{getComma(like_count)}</CustomText>}
    </IconToggle>
  );
});

type ContentProps = PartProps & { isReply: boolean; openProfile: CommentActions['openProfile'] };

function Content({ comment, isReply, openProfile }: ContentProps) {
  const [link, setLink] = useState('');
  const content = comment.content ?? '';
  // Users who have left the service have no nickname.
  const mention = isReply ? comment.mention_users?.find((user) => user?.nickname) : undefined;
  if (!content && !mention) return null;
  return (
    <>
      <CustomText style={typeScale.body} props={{ ...growsFreely, selectable: true }}>
        {mention && (
          <CustomText
            style={styles.mention}
            props={{
              ...growsFreely,
              onPress: () => openProfile(mention.id),
            }}
          >
            {`@${mention.nickname}`}
          </CustomText>
        )}
        <LinkedText text={content} style={styles.words} onPressLink={setLink} />
      </CustomText>
      {link !== '' && <ModalWebView uri={link} onRequestClose={() => setLink('')} />}
    </>
  );
}

function Photo({ comment }: PartProps) {
  const [isOpen, setIsOpen] = useState(false);
  const image = comment.medias?.[0]?.image;
  if (!image?.url) return null;
  const { width, aspectRatio } = photoBox(image);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={labels.photo}
        style={[styles.photo, { width }]}
        onPress={() => setIsOpen(true)}
      >
        <Image
          source={{ uri: getThumbnailUrl(image.url, 900) }}
          // Not on the frame: phones would ignore there that `maxWidth` has reduced the width.
          style={{ width: '100%', aspectRatio }}
        />
      </Pressable>
      {isOpen && (
        <ModalImageViewer
          images={[{ uri: image.url }]}
          imageIndex={0}
          onRequestClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingTop: 8, paddingLeft: 20, paddingRight: 8 },
  reply: { paddingLeft: 60 },
  mark: { position: 'absolute', inset: 0, backgroundColor: colors.$background_noti_new },
  avatar: { borderRadius: 16, overflow: 'hidden' },
  body: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  time: { ...typeScale.detail, flexShrink: 0, color: colors.$txt_secondary },
  words: typeScale.body,
  mention: { ...typeScale.body, color: colors.$txt_hyperlink },
  action: { minHeight: 36, justifyContent: 'center' },
  divider: { width: 1, height: 12, backgroundColor: colors.$gray30 },
  like: { minWidth: 44, minHeight: 44, alignItems: 'center', gap: 2, paddingTop: 4 },
  photo: {
    maxWidth: '100%',
    marginTop: 8,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
});
