import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetUploadCategory } from '@/components/upload/BottomSheetUploadCategory';
import { colors } from '@/foundation/colors';
import {
  MAX_LENGTH_CREW_DESCRIPTION,
  MAX_LENGTH_CREW_PHOTO,
  MAX_LENGTH_CREW_TITLE,
} from '@/foundation/config';
import {
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_SETTING_MEMBER_INVITE,
  SCREEN_MODAL_CREW_UPLOAD,
  SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText, isNonEmoji } from '@/foundation/text';
import { oneSignalAddTrigger } from '@/foundation/tracking/tracking';
import { leave, push, replace } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import type { CrewData } from '@/records';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormFrame } from '@/ui/form/FormFrame';
import { FormLabel, PickRow, TextRow } from '@/ui/form/FormRow';
import {
  picksOf,
  storedCount,
  withCover,
  withoutMedium,
  withPicks,
} from '@/ui/form/media/mediaList';
import { PhotoStrip } from '@/ui/form/media/PhotoStrip';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { TextArea } from '@/ui/form/TextArea';
import { useFields } from '@/ui/form/useFields';
import { useToast } from '@/ui/toast/ToastMessage';
import { countOf, fromParams, toParams } from '../invite/selection';
import { type CrewForm, hasChanged, initialForm, missingFields } from './crewForm';
import { useCrewSaving } from './useCrewSaving';

export const ModalCrewUploadScreen = () => <CrewUpload isEditCrew={false} />;
export const ModalCrewEditScreen = () => <CrewUpload isEditCrew />;

const reportExit = () => oneSignalAddTrigger('exit_upload', 'crew');
const openPage = (crewData: CrewData) =>
  replace(SCREEN_CREW_DETAIL, { crewId: crewData.id, crewData });

/** The form that creates or edits a crew. */
const CrewUpload = observer(function CrewUpload({ isEditCrew }: { isEditCrew: boolean }) {
  const [params] = useScreenParams(SCREEN_MODAL_CREW_UPLOAD);
  const { AuthStore, DataStore } = useStore();
  const toast = useToast();
  const { sending, edit, create, createdCrew } = useCrewSaving(isEditCrew);
  const [crew] = useState(params.originData);
  const [opened] = useState(() => initialForm(crew, crew?.activity?.id));
  const [values, setValues] = useState(opened);
  const [isChoosing, setIsChoosing] = useState(false);
  const set = (changes: Partial<CrewForm>) => setValues((last) => ({ ...last, ...changes }));

  // The activity and the invited people are chosen on other screens and returned in the route
  // parameters.
  const activityId = (params.activityId ?? -1) > 0 ? params.activityId : opened.activityId;
  const form = { ...values, activityId: activityId ?? -1 };
  const activity = DataStore.activityCategoryList.find(({ id }) => id === form.activityId);
  const selection = fromParams(params);
  const total = params.totalMemberCount ?? 0;
  const inviteCount = countOf(selection, total);
  const missing = missingFields(form);
  const fields = useFields(missing);

  const isChanged = hasChanged(form, opened) || (!isEditCrew && inviteCount > 0);
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: isChanged,
    alertType: isEditCrew ? 'contentsEditCancel' : 'contentsUploadCancel',
    sending,
    onDiscard: reportExit,
    onLeaveAfterCreate: createdCrew && (() => openPage(createdCrew)),
  });
  const picker = useMediaPicker({
    kinds: 'images',
    max: MAX_LENGTH_CREW_PHOTO,
    selected: picksOf(form.photos),
    storedCount: storedCount(form.photos),
    onPick: (picks) => setValues((last) => ({ ...last, photos: withPicks(last.photos, picks) })),
  });

  const submit = async () => {
    if (sending.isSending) return;
    if (missing.length > 0) {
      fields.showMissing();
      toast.show('fillRequiredField');
    } else if (!isNonEmoji(form.title)) {
      fields.show('title');
      toast.show('titleCanNotUseEmoji');
    } else if (isEditCrew) {
      if (await edit(crew?.id ?? -1, form)) leaveWithoutAsking();
    } else {
      const crewData = await create(form, selection);
      if (crewData) leaveWithoutAsking(() => openPage(crewData));
    }
  };
  const invite = () => {
    const people = toParams(selection, total);
    if (isEditCrew) push(SCREEN_CREW_SETTING_MEMBER_INVITE, { ...people, crewData: crew });
    else push(SCREEN_MODAL_CREW_UPLOAD_MEMBER_INVITE, people);
  };

  return (
    <>
      <FormFrame
        ref={fields.frame}
        title={isEditCrew ? strings.crew_edit : strings.crew_create}
        onDone={submit}
        isReady={missing.length === 0 && (!isEditCrew || isChanged)}
        onClose={() => {
          if (!isChanged) reportExit();
          leave();
        }}
        sending={sending}
      >
        <View ref={fields.refOf('photos')}>
          <PhotoStrip
            photos={form.photos}
            max={MAX_LENGTH_CREW_PHOTO}
            isError={fields.isMarked('photos')}
            isLoading={picker.isLoading}
            onAdd={picker.pick}
            onPressPhoto={(photo) => set({ photos: withCover(form.photos, photo) })}
            onDelete={(photo) => set({ photos: withoutMedium(form.photos, photo) })}
          />
        </View>
        <Pressable accessibilityRole="button" style={styles.invite} onPress={invite}>
          <CustomText fontWeight="bold" style={typeScale.row}>
            {strings.invite_member}
            {inviteCount > 0 && ` (${inviteCount})`}
          </CustomText>
        </Pressable>
        <View ref={fields.refOf('title')}>
          <TextRow
            isRequired
            isError={fields.isMarked('title')}
            label={strings.input_crew_title_placeholder}
            maxLength={MAX_LENGTH_CREW_TITLE}
            value={form.title}
            onChange={(title) => set({ title })}
            onFocus={() => fields.unmark('title')}
          />
        </View>
        <View ref={fields.refOf('activityId')}>
          <PickRow
            isRequired
            isError={fields.isMarked('activityId')}
            label={strings.category}
            value={activity?.name ?? ''}
            onPress={() => setIsChoosing(true)}
          />
        </View>
        <View ref={fields.refOf('description')} style={styles.description}>
          <FormLabel
            isRequired
            isError={fields.isMarked('description')}
            text={strings.description}
          />
          <TextArea
            isError={fields.isMarked('description')}
            onFocus={() => fields.unmark('description')}
            label={strings.description}
            placeholder={strings.input_crew_description_placeholder}
            maxLength={MAX_LENGTH_CREW_DESCRIPTION}
            value={form.description}
            onChange={(description) => set({ description })}
          />
          <CustomText style={styles.guide}>
            {isEditCrew
              ? strings.registered_location_cannot_change
              : fillText(
                  strings.upload_content_location_guide,
                  AuthStore.userInfo?.area?.dong ?? '',
                )}
          </CustomText>
        </View>
      </FormFrame>
      {isChoosing && (
        <BottomSheetUploadCategory
          type="crew"
          activityId={form.activityId}
          onDismiss={() => setIsChoosing(false)}
        />
      )}
      {picker.question}
      {question}
    </>
  );
});

const styles = StyleSheet.create({
  invite: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 20,
    marginHorizontal: 20,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  description: { gap: 12, paddingTop: 20, paddingHorizontal: 20 },
  guide: { ...typeScale.detail, color: colors.$txt_secondary },
});
