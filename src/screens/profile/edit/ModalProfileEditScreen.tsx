/*
 * Edits the picture, the link and the introduction as local state and saves them together. The
 * nickname and the location are only shown here, straight from the store, and each opens a screen
 * of its own. One flag, isReady, tells whether anything differs from the stored profile, and
 * saving is disabled without it.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_PROFILE_DESCRIPTION, MAX_LENGTH_PROFILE_LINK } from '@/foundation/config';
import { SCREEN_MODAL_LOCATION_SEARCH, SCREEN_MODAL_NICKNAME_EDIT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { removeLineBreak } from '@/foundation/text';
import { useUnsavedInput } from '@/navigation/interruptions';
import { openOrReturn } from '@/navigation/moves';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { MediaPick } from '@/platform/media/pick.types';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { FormFrame } from '@/ui/form/FormFrame';
import { LinedInput, LinedPick } from '@/ui/form/LinedField';
import { useSending } from '@/ui/form/sending/useSending';
import { useToast } from '@/ui/toast/ToastMessage';
import { ProfilePicture } from './ProfilePicture';
import { hasChanged, isNicknameLocked, startForm } from './profileForm';
import { saveProfile } from './saveProfile';

/** Edits the user's public profile. */
export const ModalProfileEditScreen = observer(function ModalProfileEditScreen() {
  const { AuthStore } = useStore();
  const { userInfo } = AuthStore;
  // Undefined until the user picks a new picture; the stored one is never copied here.
  const [picture, setPicture] = useState<MediaPick>();
  // Runs startForm for the first render only, so a later update of userInfo doesn't overwrite what
  // the user has typed.
  const [form, setForm] = useState(() => startForm(userInfo));
  const sending = useSending('patchAccountsUsersMe');
  const toast = useToast();
  const leaveThis = useLeaveThis();
  // A picked picture counts as a change by itself, since it is kept outside the form.
  const isReady = picture !== undefined || hasChanged(form, userInfo);
  useUnsavedInput(isReady);

  const save = async () => {
    // Takes the form and the picture as they are when the button is pressed.
    const isSaved = await sending.send((steps) => saveProfile(steps, AuthStore, form, picture));
    // Without success the screen stays open, with the input intact.
    if (isSaved) leaveThis();
  };
  const openNickname = () => {
    // Compares with the time of the press, not of the last render, so a lock that runs out while
    // the screen is open no longer blocks.
    if (!isNicknameLocked(userInfo?.nickname_updated_at, Date.now())) {
      return openOrReturn(SCREEN_MODAL_NICKNAME_EDIT);
    }
    toast.show('nicknameChangeDateLimitBlock');
  };
  // The location shows just the last word of the address: "Seoul Mapo-gu Hapjeong-dong" becomes
  // "Hapjeong-dong", and a missing or blank address gives an empty value. The link field is
  // multiline so that long links wrap, but it stays one line of text: return submits, and
  // removeLineBreak handles pasted breaks. The introduction is stored as typed.
  return (
    <FormFrame
      title={strings.profile_edit}
      isReady={isReady}
      isDisabled={!isReady}
      onDone={save}
      sending={sending}
    >
      <ProfilePicture stored={userInfo?.image?.url} picked={picture} onPick={setPicture} />
      <Field label={strings.nickname}>
        <LinedPick
          isLabelled
          placeholder={strings.nickname}
          value={userInfo?.nickname ?? ''}
          after={<Icon name="chevronRight" />}
          onPress={openNickname}
        />
      </Field>
      <Field label={strings.activity_location}>
        <LinedPick
          isLabelled
          placeholder={strings.activity_location}
          value={userInfo?.area?.address?.trim().split(/\s+/).at(-1) ?? ''}
          after={<Icon name="chevronRight" />}
          onPress={() => openOrReturn(SCREEN_MODAL_LOCATION_SEARCH)}
        />
      </Field>
      <Field label={strings.link}>
        <LinedInput
          placeholder={strings.input_link_placeholder}
          value={form.link}
          onChange={(text) => setForm((last) => ({ ...last, link: removeLineBreak(text) }))}
          props={{
            maxLength: MAX_LENGTH_PROFILE_LINK,
            keyboardType: 'url',
            multiline: true,
            submitBehavior: 'blurAndSubmit',
          }}
        />
      </Field>
      <Field label={strings.introduce}>
        <LinedInput
          placeholder={strings.input_introduce_placeholder}
          value={form.introduction}
          onChange={(introduction) => setForm((last) => ({ ...last, introduction }))}
          props={{
            maxLength: MAX_LENGTH_PROFILE_DESCRIPTION,
            multiline: true,
            enablesReturnKeyAutomatically: false,
          }}
        />
      </Field>
    </FormFrame>
  );
});

/**
 * Has to stay outside the screen component: defined inside, it would be a new component type on
 * each render, and the inputs would be remounted and lose their focus while typing.
 */
const Field = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.field}>
    <CustomText fontWeight="bold" style={styles.label}>
      {label}
    </CustomText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  label: { ...typeScale.card, marginHorizontal: 20, color: colors.$txt_secondary },
});
