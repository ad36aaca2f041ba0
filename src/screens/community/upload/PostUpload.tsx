import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ChipChoice } from '@/components/filter/ChipChoice';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { oneSignalAddTrigger } from '@/foundation/tracking/tracking';
import { leave } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { FormFrame } from '@/ui/form/FormFrame';
import { FormHeading } from '@/ui/form/FormHeading';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { useToast } from '@/ui/toast/ToastMessage';
import { ContentSection } from './ContentSection';
import { MediaSection } from './media/MediaSection';
import { PlaceSection } from './place/PlaceSection';
import { isActivity } from './postForm';
import { isReady, isSendable, isUnsaved } from './postRules';
import { postVariants } from './postVariants';
import { ActivityRecordFields } from './record/ActivityRecordFields';
import type { RecordValues } from './record/recordValues';
import { SportTypeChips } from './record/SportTypeChips';
import { openCreated, useAfterCreate } from './useAfterCreate';
import { usePostForm } from './usePostForm';
import { usePublish } from './usePublish';
import { VideoLinkRow } from './VideoLinkRow';
import { VisibilityRow } from './VisibilityRow';

export const ModalFeedUploadScreen = () => <PostUpload variant="post" isEditFeed={false} />;
export const ModalFeedEditScreen = () => <PostUpload variant="post" isEditFeed />;
export const ModalFeedActivityRecordUploadScreen = () => (
  <PostUpload variant="record" isEditFeed={false} />
);
export const ModalFeedActivityRecordEditScreen = () => <PostUpload variant="record" isEditFeed />;

type PostUploadProps = { variant: keyof typeof postVariants; isEditFeed: boolean };

const reportExit = () => oneSignalAddTrigger('exit_upload', 'feed');

/** The form that creates or edits a post of the community or of a crew. */
const PostUpload = observer(function PostUpload({ variant, isEditFeed }: PostUploadProps) {
  const { title, placeholder, screens, reported } = postVariants[variant];
  const isRecord = variant === 'record';
  const screen = screens[isEditFeed ? 'edit' : 'new'];
  const categories = useStore().DataStore.feedCategoryList;
  const { opened, form, change } = usePostForm(screen, isRecord, isEditFeed);
  const { sending, publish, isCrewLost } = usePublish(form, useAfterCreate(reported));
  const toast = useToast();
  const hasChanges = isUnsaved(form, opened, categories);
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: hasChanges,
    alertType: isEditFeed ? 'contentsEditCancel' : 'contentsUploadCancel',
    sending,
    onDiscard: reportExit,
  });

  const submit = async () => {
    if (sending.isSending) return;
    if (!isSendable(form, categories)) {
      toast.show('fillRequiredField');
      return;
    }
    const post = await publish();
    if (!post) return;
    if (!isEditFeed) return leaveWithoutAsking(() => openCreated(post, form));
    toast.show('feedEditCompleteMessage');
    leaveWithoutAsking();
  };
  const close = () => {
    if (!hasChanges) reportExit();
    leave();
  };

  const changeRecord = (changes: Partial<RecordValues>) =>
    change((last) => ({ record: { ...last.record, ...changes } }));
  const { record, videoLink, isCrewFeed, isPrivate, crewData } = form;
  const content = (
    <ContentSection content={form.content} placeholder={strings[placeholder]} change={change} />
  );
  const mediaAndPlace = (
    <>
      <MediaSection media={form.media} isSending={sending.isSending} change={change} />
      <PlaceSection place={form.place} media={form.media} screen={screen} change={change} />
    </>
  );
  return (
    <FormFrame
      title={strings[title]}
      hasLargeTitle={false}
      isReady={isReady(form, opened, categories)}
      onDone={submit}
      onClose={close}
      sending={sending}
    >
      <VisibilityRow
        isEdit={isEditFeed}
        isFixedCrewFeed={opened.isFixedCrewFeed && !isCrewLost}
        isCrewFeed={isCrewFeed}
        isPrivate={isPrivate}
        crewData={crewData}
        change={change}
      />
      {isRecord ? (
        <>
          <SportTypeChips
            chosen={record.sportType}
            onChoose={(sportType) => changeRecord({ sportType })}
          />
          {mediaAndPlace}
          {isActivity(form.categoryId, categories) && (
            <ActivityRecordFields values={record} onChange={changeRecord} />
          )}
          <FormHeading text={strings.feed_content} />
          {content}
        </>
      ) : (
        <>
          <ChipChoice
            label={strings.category}
            items={categories.filter(({ is_activity_stats }) => !is_activity_stats)}
            chosenId={form.categoryId}
            onChoose={({ id }) => change({ categoryId: id })}
          />
          {content}
          <View style={styles.divider} />
          {mediaAndPlace}
          <FormHeading text={strings.setting} />
          <VideoLinkRow videoLink={videoLink} change={change} />
        </>
      )}
      {question}
    </FormFrame>
  );
});

const styles = StyleSheet.create({
  divider: { height: 8, backgroundColor: colors.$gray10 },
});
