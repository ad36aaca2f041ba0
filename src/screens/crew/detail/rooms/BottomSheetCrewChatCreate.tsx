/*
 * Collects the title, two switches and a welcome message for a new chat room and hands them to
 * `onCallback`. All fields live in one form object, which every edit replaces with a new one.
 * Pressing the button closes the sheet first and sends afterwards, and the form is emptied only
 * when the answer is that the room exists. After a failure the text is therefore still there when
 * the sheet opens again.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_CREW_CHAT_TITLE, MAX_LENGTH_CREW_CHAT_WELCOME } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { cleanedText, isNonEmoji, removeLineBreak, removeSpace } from '@/foundation/text';
import type { CrewChatBody } from '@/records';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { LinedInput } from '@/ui/form/LinedField';
import { SwitchRow } from '@/ui/form/SwitchRow';
import { TextArea } from '@/ui/form/TextArea';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * The welcome message starts out as real text that can be edited, not just as a placeholder. The
 * cast widens its type so that other text fits in.
 */
const emptyForm = {
  title: '',
  isOwnerOnly: false,
  isPrivate: false,
  welcome: strings.input_welcome_message_placeholder as string,
};

type BottomSheetCrewChatCreateProps = {
  /**
   * Only hides the sheet. The parent has to keep this component mounted, or the form's state is
   * lost.
   */
  isOpen: boolean;
  /** Resolves with whether the room was created. */
  onCallback: (room: CrewChatBody) => Promise<boolean>;
  /**
   * Handed to the sheet, while `isOpen` stays the parent's to change.
   */
  onDismiss: () => void;
};

/**
 * Creates a chat room for the crew. A swipe or a tap beside it closes the sheet easily, so what was
 * written stays while the crew's page is open, until the room is created.
 */
export function BottomSheetCrewChatCreate({
  isOpen,
  onCallback,
  onDismiss,
}: BottomSheetCrewChatCreateProps) {
  const sheet = useRef<SheetHandle>(null);
  // One object instead of four states, since `done` tells by its identity whether anything was
  // edited.
  const [form, setForm] = useState(emptyForm);
  const { title, isOwnerOnly, isPrivate, welcome } = form;
  // Merges into the latest form, so that two changes before a render don't undo each other.
  const change = (values: Partial<typeof form>) => setForm((last) => ({ ...last, ...values }));
  // `form` is the object of the render in which the button was pressed. Any edit during the
  // request makes `last` a different object, which then stays as it is.
  const done = async () => {
    sheet.current?.close();
    // A welcome message with nothing left after `removeSpace` is replaced by the default text, so
    // the room isn't created with an empty one.
    const isCreated = await onCallback({
      title,
      is_owner_only: isOwnerOnly,
      is_private: isPrivate,
      welcome_message: removeSpace(welcome)
        ? cleanedText(welcome)
        : strings.input_welcome_message_placeholder,
    });
    // The next room may have been begun meanwhile.
    if (isCreated) setForm((last) => (last === form ? emptyForm : last));
  };
  // Has to come after the hooks, which must run in the same order on every render, open or not.
  if (!isOpen) return null;
  return (
    <GestureSheet
      ref={sheet}
      height="62%"
      isAutoRouteChangeClose={false}
      onDismiss={onDismiss}
      foot={<DoneButton title={title} onPress={done} />}
    >
      <SheetTitle>{strings.crew_chat_create}</SheetTitle>
      <SheetScroll contentContainerStyle={styles.content}>
        <LinedInput
          placeholder={strings.input_title_placeholder}
          value={title}
          onChange={(text) => change({ title: removeLineBreak(text) })}
          props={{
            maxLength: MAX_LENGTH_CREW_CHAT_TITLE,
            multiline: true,
            submitBehavior: 'blurAndSubmit',
          }}
        />
        <SwitchRow
          title={strings.chat_administrator_only}
          detail={strings.chat_administrator_only_guide}
          isOn={isOwnerOnly}
          onPress={() => change({ isOwnerOnly: !isOwnerOnly })}
        />
        <SwitchRow
          title={strings.private_chatting}
          detail={strings.private_chatting_create_guide}
          isOn={isPrivate}
          onPress={() => change({ isPrivate: !isPrivate })}
        />
        <View style={styles.welcome}>
          <CustomText style={typeScale.row}>{strings.welcome_message}</CustomText>
          <CustomText style={styles.detail}>{strings.welcome_message_guide}</CustomText>
          <TextArea
            label={strings.welcome_message}
            placeholder={strings.input_welcome_message_placeholder}
            maxLength={MAX_LENGTH_CREW_CHAT_WELCOME}
            value={welcome}
            onChange={(text) => change({ welcome: text })}
            style={styles.area}
          />
        </View>
      </SheetScroll>
    </GestureSheet>
  );
}

/**
 * A component within the sheet, since `useToast` has to be called there for toasts above the
 * keyboard.
 */
function DoneButton({ title, onPress }: { title: string; onPress: () => void }) {
  const toast = useToast();
  // Emoji are checked on pressing, not while typing, so the user gets a toast as the reason and
  // keeps the title.
  const press = () => {
    if (isNonEmoji(title)) return onPress();
    toast.show('titleCanNotUseEmoji');
  };
  // A title of nothing but spaces doesn't make the button ready.
  return <ActionButton text={strings.done} isReady={removeSpace(title) !== ''} onPress={press} />;
}

/**
 * `content` pads only the bottom; the welcome block brings its own side padding.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 12 },
  welcome: { gap: 2, paddingTop: 16, paddingHorizontal: 20 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  area: { minHeight: 80, marginTop: 10, backgroundColor: colors.$gray10 },
});
