import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { colors } from '@/foundation/colors';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { fillText, removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import { useEvent } from '@/foundation/useEvent';
import { useScreenBlur } from '@/navigation/handle';
import { announce } from '@/platform/announce';
import type { MediaPick } from '@/platform/media/pick.types';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { useLoadingQuestion } from '@/ui/form/media/useLoadingQuestion';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';
import { QuotePreview } from '@/ui/writing/QuotePreview';
import { WritingBar } from '@/ui/writing/WritingBar';
import type { Answered, Draft } from './useCommentSending';

type CommentFieldProps = {
  answered?: Answered;
  setAnswered: (answered?: Answered) => void;
  isSending: boolean;
  /** Resolves with whether the comment was sent. If not, the field restores its text and photo. */
  sendComment: (draft: Draft) => Promise<boolean>;
};

/** The input for comments and replies, with an optional photo. */
export const CommentField = observer(function CommentField({
  answered,
  setAnswered,
  isSending,
  sendComment,
}: CommentFieldProps) {
  const [text, setText] = useState('');
  const [picks, setPicks] = useState<MediaPick[]>([]);
  // A new photo replaces the last one.
  const picker = useMediaPicker({ kinds: 'images', max: 1, onPick: setPicks });
  const input = useRef<InputHandle>(null);
  const hasContent = removeSpace(text) !== '' || picks.length > 0;
  useScreenBlur(Keyboard.dismiss);
  useEffect(() => {
    if (answered) openKeyboard(input.current);
  }, [answered]);

  const hasDismissed = useRef(false);
  const send = async () => {
    hasDismissed.current = false;
    // Cleared at once, because further input belongs to the next comment.
    setText('');
    setPicks([]);
    const draft = { text: replaceDoubleLineBreak(text).trim(), picks, answered };
    if (!(await sendComment(draft))) return restore({ text, picks, answered });
    announce(labels.commentWritten);
  };
  const { send: sendLoaded, question } = useLoadingQuestion(send);
  const restore = useEvent((failed: Draft) => {
    setText((newest) => (newest ? `${failed.text}\n${newest}` : failed.text));
    setPicks((newest) => (newest.length > 0 ? newest : failed.picks));
    // Restores the answered comment if the user has chosen another one, or none, without typing
    // anything.
    const isToAnother = answered
      ? answered.commentId !== failed.answered?.commentId
      : hasDismissed.current;
    if (isToAnother && !text) setAnswered(failed.answered);
  });
  const dismissAnswered = () => {
    hasDismissed.current = true;
    setAnswered();
  };
  return (
    <>
      <WritingBar
        input={input}
        text={text}
        onChangeText={setText}
        placeholder={
          answered ? strings.input_reply_write_placeholder : strings.input_comment_placeholder
        }
        picks={picks}
        onChangePicks={setPicks}
        onAttach={picker.pick}
        attachLabel={labels.addPhoto}
        isLoadingPicks={picker.isLoading}
        onSend={sendLoaded}
        canSend={hasContent && !isSending}
        isSending={isSending}
      >
        {answered && (
          <QuotePreview onClose={dismissAnswered}>
            <AnsweredComment {...answered} />
          </QuotePreview>
        )}
      </WritingBar>
      {picker.question}
      {question}
    </>
  );
});

const AnsweredComment = observer(function AnsweredComment({ comment, user }: Answered) {
  const { userInfo } = useStore().AuthStore;
  return (
    <>
      <CustomText fontWeight="medium" style={typeScale.detail} props={oneLine}>
        {sameId(user?.id, userInfo?.id)
          ? strings.reply_write_to_me
          : fillText(strings.reply_write_to_user, user?.nickname)}
      </CustomText>
      <CustomText style={[typeScale.detail, { color: colors.$txt_secondary }]} props={oneLine}>
        {comment || strings.image}
      </CustomText>
    </>
  );
});

const oneLine = { numberOfLines: 1 };
