import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_REVIEW_DESCRIPTION } from '@/foundation/config';
import { SCREEN_REVIEW_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { removeFiles } from '@/platform/media/files';
import type { MediaPick } from '@/platform/media/pick.types';
import { useStore } from '@/stores/root';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { picksOf } from '@/ui/form/media/mediaList';
import { useLoadingQuestion } from '@/ui/form/media/useLoadingQuestion';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { CustomTextInput, type InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboardLater } from '@/ui/input/openKeyboard';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';
import { ReviewMediaStrip } from './ReviewMediaStrip';
import { ReviewStars } from './ReviewStars';
import {
  canSubmit,
  counterpartOf,
  formOf,
  hasChanged,
  type Reviewed,
  type ReviewForm,
} from './reviewForm';
import { useReview } from './useReview';
import { useReviewSaving } from './useReviewSaving';

/** A review of a trade, to write, read or edit. */
export const ReviewDetailScreen = observer(function ReviewDetailScreen() {
  const [params] = useScreenParams(SCREEN_REVIEW_DETAIL);
  const [{ isMyReview, isWritten: isAwaited, isEditReview = false, orderNumber, ...given }] =
    useState(params);
  const { AuthStore } = useStore();
  const user = AuthStore.userInfo;
  const [isEditing, setIsEditing] = useState(isEditReview);
  const [changes, setChanges] = useState<Partial<ReviewForm>>({});
  const [isFocused, setIsFocused] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const leaveReview = useEvent(() => leaveWithoutAsking());
  // By order number, the service always returns the user's own review, so the other party's is
  // loaded by its id.
  const opened = { ...given, orderNumber: isMyReview ? orderNumber : undefined };
  const { product, review, order, state, load } = useReview(opened, leaveReview);
  const change = (changed: Partial<ReviewForm>) => setChanges((last) => ({ ...last, ...changed }));

  const isWritten = Boolean(review?.id || (isAwaited && state !== 'known'));
  const isWritable = isMyReview && (!isWritten || isEditing);
  const edited = isWritten ? review : undefined;
  const stored = useMemo(() => formOf(review), [review]);
  const form = isWritable ? { ...stored, ...changes } : stored;
  const reviewed: Reviewed = { isMyReview, review, product, order, userId: user?.id };
  const { sending, save } = useReviewSaving(reviewed, leaveReview, orderNumber, edited);
  const { send: sendLoaded, question: loadingQuestion } = useLoadingQuestion(() => save(form));
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: hasChanged(form, stored),
    alertType: edited ? 'contentsEditCancel' : 'contentsUploadCancel',
    sending,
  });
  // The reviewed person may not be known before the review has loaded.
  const isReady = canSubmit(form, edited) && !sending.isSending && state !== 'loading';
  const input = useRef<InputHandle>(null);
  const canEdit = isEditing && !isMenuOpen;
  // Editing begins with the page, or in its menu, which is a sheet.
  useEffect(
    () =>
      canEdit ? openKeyboardLater(input, isEditReview ? AFTER_TRANSITION : undefined) : undefined,
    [canEdit, isEditReview],
  );
  useRemovedPicks(picksOf(form.medias));

  const edit = () => {
    // Drops input from before it was known that a review exists.
    setChanges({});
    setIsEditing(true);
  };

  // A push message contains only the review's id. If there is no review yet, the form opens at
  // once.
  const isUnread = review?.rating === undefined && (isWritten || state === 'failed');
  if (isUnread && state !== 'known') {
    return (
      <ScrolledPage title={strings.trading_review}>
        <RecordPlaceholder hasFailed={state === 'failed'} onRetry={load} />
      </ScrolledPage>
    );
  }

  const ownGreeting = isWritable
    ? strings.trading_review_description
    : strings.send_review_description;
  const greeting = isMyReview ? ownGreeting : strings.receive_review_description;

  return (
    <ScrolledPage
      title={strings.trading_review}
      right={
        isMyReview &&
        isWritten &&
        !isEditing && (
          <IconButton
            name="more"
            size={32}
            label={labels.more}
            onPress={() => setIsMenuOpen(true)}
          />
        )
      }
      foot={
        isWritable && (
          <ActionButton
            text={isWritten ? strings.edit_review : strings.send_review}
            isReady={isReady}
            onPress={sendLoaded}
          />
        )
      }
      sending={sending}
    >
      <ScrolledContent isTypingAtEnd={isFocused}>
        <EmphasisText
          // Emphasises both names.
          text={greeting.replace(/OOOO|XXXX/g, '<>$&<>')}
          values={[user?.nickname, counterpartOf(reviewed)?.nickname]}
          fontWeight="bold"
          style={styles.greeting}
          emphasis={{ color: colors.$blue_90 }}
        />
        <View style={styles.content}>
          {product && <ProductBanner type="review" productData={product} />}
          <ReviewStars
            rating={form.rating}
            onChange={isWritable ? (rating) => change({ rating }) : undefined}
          />
        </View>
        {(isWritable || form.medias.items.length > 0) && (
          <ReviewMediaStrip
            medias={form.medias}
            onChange={
              isWritable
                ? (changed) =>
                    setChanges((last) => ({
                      ...last,
                      medias: changed(last.medias ?? stored.medias),
                    }))
                : undefined
            }
          />
        )}
        {/* Shown as text, because a disabled input doesn't scroll on Android. */}
        {!isWritable && form.content !== '' && (
          <CustomText style={styles.text} props={{ selectable: true }}>
            {form.content}
          </CustomText>
        )}
        {isWritable && (
          <CustomTextInput
            style={[styles.text, styles.input, isFocused && { borderColor: colors.$black }]}
            props={{
              ref: input,
              multiline: true,
              scrollEnabled: true,
              maxLength: MAX_LENGTH_REVIEW_DESCRIPTION,
              accessibilityLabel: strings.input_review_placeholder,
              placeholder: strings.input_review_placeholder,
              value: form.content,
              onChangeText: (content) => change({ content }),
              onFocus: () => setIsFocused(true),
              onBlur: () => setIsFocused(false),
            }}
          />
        )}
      </ScrolledContent>
      {isMenuOpen && (
        <ChoiceSheet
          isDraggable
          items={[{ name: strings.to_edit }]}
          onChoose={edit}
          onDismiss={() => setIsMenuOpen(false)}
        />
      )}
      {loadingQuestion}
      {question}
    </ScrolledPage>
  );
});

/** Deletes the local copies of picked media, since videos are large. */
function useRemovedPicks(picks: MediaPick[]) {
  const remove = useEvent(() =>
    removeFiles(picks.flatMap(({ uri, thumbnail }) => (thumbnail ? [uri, thumbnail] : [uri]))),
  );
  useEffect(() => () => remove(), []);
}

/** Milliseconds in which the page slides in. */
const AFTER_TRANSITION = 500;

const styles = StyleSheet.create({
  greeting: {
    ...typeScale.section,
    lineHeight: 30,
    marginHorizontal: 20,
    paddingVertical: 20,
    textAlign: 'center',
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  content: { paddingHorizontal: 20 },
  text: {
    ...typeScale.body,
    marginTop: 12,
    marginHorizontal: 20,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  input: { height: 180, textAlignVertical: 'top' },
});
