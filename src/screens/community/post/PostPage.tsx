import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { errorCode } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { share } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useEvent } from '@/foundation/useEvent';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { PagedListView } from '@/ui/list/PagedListView';
import { useListTop } from '@/ui/list/useListTop';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { CommentField } from './CommentField';
import { type CommentActions, CommentRow, TextButton } from './CommentRow';
import { PostBody } from './PostBody';
import { PostHeader } from './PostHeader';
import { PostMenu } from './PostMenu';
import type { FoldStep, ThreadRow } from './thread';
import { type Answered, type Draft, useCommentSending } from './useCommentSending';
import { useComments } from './useComments';
import { type PostPageParams, usePostPage } from './usePostPage';

/** In milliseconds: the time until newly loaded rows have been measured. */
const LAYOUT_DELAY = 100;
/** Error code: the comment was deleted meanwhile. */
const NO_SUCH_COMMENT = 51000;

type Props = PostPageParams & {
  commentId?: number;
  parentId?: number;
  isGoToCommentList?: boolean;
  /** Called after scrolling to the comments, so that this isn't repeated when the user returns. */
  onShown: () => void;
};

/** The page of a community or crew post, with its comments. */
export const PostPage = observer(function PostPage(props: Props) {
  const { kind, commentId = -1, parentId, isGoToCommentList = false, onShown } = props;
  const hasReturned = useRef(false);
  const page = usePostPage(props, () => {
    hasReturned.current = true;
    reloadComments();
  });
  // New comments are added at the top and would move the ones being read. So the list reloads only
  // while the post itself is visible.
  const reloadComments = () => {
    const isAbove = listTop.offset.current <= bodyHeight.current;
    if (!hasReturned.current || !isAbove) return;
    hasReturned.current = false;
    // A pull to refresh already reloads the comments.
    if (!comments.list.isRefreshing) comments.list.reloadShownRows();
  };
  const [answered, setAnswered] = useState<Answered>();
  const closeAnswerTo = (id: number) =>
    setAnswered((last) => (sameId(last?.id, id) || sameId(last?.commentId, id) ? undefined : last));
  const onFailure = (error: unknown, id?: number) => {
    if (id !== undefined && errorCode(error) === NO_SUCH_COMMENT) {
      comments.dispatch({ type: 'removed', id });
      closeAnswerTo(id);
    }
    page.reloadAfterRefusal(error);
  };
  const comments = useComments({
    kind,
    commentId,
    parentId,
    onCount: page.changeCommentCount,
    onFailure,
  });
  const sending = useCommentSending({
    kind,
    currentThread: () => comments.holder.thread,
    onWritten: ({ comment, parentId, imageId }, sentAt) => {
      page.changeCommentCount(1, sentAt);
      const type = parentId === undefined ? 'comment' : 'recomment';
      kind.reportComment({ type, id: comment?.id ?? -1, imageId }, page.post);
    },
    onFailure,
  });
  const { userInfo } = useStore().AuthStore;
  const listTop = useListTop<LegendListRef>();
  const bodyHeight = useRef(0);
  const [isScrolled, setIsScrolled] = useState(false);
  const [isBodyInSight, setIsBodyInSight] = useState(true);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const { post, state } = page;
  // A post opened from an album has little more than its picture until it has loaded.
  const isKnown = Boolean(post?.writer) || state === 'loaded';

  const measureBody = useEvent(({ nativeEvent }: LayoutChangeEvent) => {
    bodyHeight.current = nativeEvent.layout.height;
  });
  const scrollToComments = useEvent(() => {
    listTop.list.current?.scrollToOffset({ offset: bodyHeight.current, animated: true });
  });
  const { isLoaded, failure, waitsFor } = comments.list;
  const hasComments = waitsFor !== 'first' && (isLoaded || failure !== undefined);
  const isAsked = isGoToCommentList || commentId > 0;
  const showComments = useEvent(() => {
    scrollToComments();
    onShown();
  });
  useEffect(() => {
    if (!isAsked || !hasComments || state !== 'loaded') return;
    const timer = setTimeout(showComments, LAYOUT_DELAY);
    return () => clearTimeout(timer);
  }, [isAsked, hasComments, state]);

  const scrollToRow = (id: number) => {
    const index = comments.list.items.findIndex((row) => row.id === String(id));
    // The answered comment may have been removed by a refresh.
    if (index < 0) return;
    setTimeout(() => {
      const list = listTop.list.current;
      // iPhones end the animation halfway if rows on the way turn out higher than estimated.
      list?.scrollToIndex({ index, animated: index <= list.getState().end });
    }, LAYOUT_DELAY);
  };
  const sendComment = useEvent(async (draft: Draft) => {
    const written = await sending.send(draft);
    if (!written) return false;
    const { comment, parentId: parent } = written;
    if (comment) comments.dispatch({ type: 'written', comment, parentId: parent });
    // Once it has a row, a failed list no longer shows its retry button, so retry here.
    if (comments.list.failure && !comments.list.isLoaded) comments.list.retry();
    if (parent === undefined) setTimeout(scrollToComments, 0);
    else if (comment) scrollToRow(comment.id);
    return true;
  });
  const remove = useEvent(async (id: number) => {
    if (await comments.remove(id)) closeAnswerTo(id);
  });
  useRecordEvent('blocked', (userId) =>
    setAnswered((last) => (sameId(last?.user?.id, userId) ? undefined : last)),
  );
  const like = useEvent(comments.like);
  const fold = useEvent((id: number, step: FoldStep) => {
    const list = listTop.list.current;
    const index = comments.list.items.findIndex((row) => row.id === String(id));
    // Folding removes the rows that are visible now, so scroll to the comment first.
    if (!step.loads && list && index < list.getState().start)
      list.scrollToIndex({ index, animated: false });
    comments.fold(id, step);
  });
  const actions = useMemo<CommentActions>(
    () => ({
      like,
      shown: comments.holder.shown,
      remove,
      answer: ({ id, content = '', writer }, commentId) =>
        setAnswered({ id, commentId, comment: content, user: writer }),
      onHighlightEnd: (id) => comments.dispatch({ type: 'highlightEnded', id }),
      openProfile: (profileId) => {
        if (profileId) push(SCREEN_PROFILE, { profileId });
      },
    }),
    [comments.dispatch, comments.holder],
  );

  const renderRow = ({ item }: { item: ThreadRow }) => {
    if (item.kind === 'fold') {
      return (
        <View style={styles.fold}>
          <View style={styles.rule} />
          <TextButton text={item.text} onPress={() => fold(item.parentId, item.step)} />
        </View>
      );
    }
    return (
      <CommentRow
        comment={item.comment}
        parentId={item.kind === 'reply' ? item.parentId : undefined}
        isOwn={sameId(item.comment.writer?.id, userInfo?.id)}
        actions={actions}
      />
    );
  };
  const sharePost = useEvent(() => {
    if (!post) return;
    const text = fillText(kind.shareText, post.writer?.nickname);
    const place = page.isRecord ? 'record' : 'feed';
    share(text, `${WEB_SERVICE_ORIGIN}${kind.path}`, place, post);
  });
  // The menu depends on fields that only the loaded record has.
  const openMenu = useEvent(async () => {
    if (state === 'loaded' || (await page.load())) setIsMenuOpen(true);
  });
  return (
    <AboveKeyboard style={styles.screen}>
      <PostHeader
        isScrolled={isScrolled}
        onShare={sharePost}
        isReady={state !== 'waiting'}
        onMore={openMenu}
      />
      {post && isKnown ? (
        <PagedListView
          id="comments"
          list={comments.list}
          onRefresh={page.load}
          emptyText={strings.comment_list_empty}
          estimatedItemSize={90}
          header={
            <PostBody
              page={page}
              isInSight={isBodyInSight}
              onComments={scrollToComments}
              onLayout={measureBody}
            />
          }
          listTop={listTop}
          padding={{ paddingBottom: 20 }}
          renderItem={renderRow}
          onScroll={({ nativeEvent }) => {
            const { y } = nativeEvent.contentOffset;
            setIsScrolled(y > 0);
            // Scrolling to the comments can end up to one point above them.
            setIsBodyInSight(y < Math.max(1, bodyHeight.current - 1));
            reloadComments();
          }}
        />
      ) : (
        <RecordPlaceholder
          hasFailed={state === 'failed'}
          onRetry={() => {
            if (comments.list.failure && !comments.list.isLoaded) comments.list.retry();
            page.load();
          }}
        />
      )}
      <CommentField
        answered={answered}
        setAnswered={setAnswered}
        isSending={sending.isSending}
        sendComment={sendComment}
      />
      {isMenuOpen && <PostMenu page={page} onClose={() => setIsMenuOpen(false)} />}
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 60 },
  rule: { width: 24, height: 1, backgroundColor: colors.$gray40 },
});
