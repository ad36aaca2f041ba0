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

type BottomSheetCrewChatCreateProps = {
  onCallback: (room: CrewChatBody) => void;
  onDismiss: () => void;
};

/** Creates a chat room for the crew. */
export function BottomSheetCrewChatCreate({
  onCallback,
  onDismiss,
}: BottomSheetCrewChatCreateProps) {
  const sheet = useRef<SheetHandle>(null);
  const [title, setTitle] = useState('');
  const [isOwnerOnly, setIsOwnerOnly] = useState(false);
  const [isPrivate, setIsPrivate] = useState(false);
  const [welcome, setWelcome] = useState<string>(strings.input_welcome_message_placeholder);
  const done = () => {
    sheet.current?.close();
    onCallback({
      title,
      is_owner_only: isOwnerOnly,
      is_private: isPrivate,
      welcome_message: removeSpace(welcome)
        ? cleanedText(welcome)
        : strings.input_welcome_message_placeholder,
    });
  };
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
          onChange={(text) => setTitle(removeLineBreak(text))}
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
          onPress={() => setIsOwnerOnly((last) => !last)}
        />
        <SwitchRow
          title={strings.private_chatting}
          detail={strings.private_chatting_create_guide}
          isOn={isPrivate}
          onPress={() => setIsPrivate((last) => !last)}
        />
        <View style={styles.welcome}>
          <CustomText style={typeScale.row}>{strings.welcome_message}</CustomText>
          <CustomText style={styles.detail}>{strings.welcome_message_guide}</CustomText>
          <TextArea
            label={strings.welcome_message}
            placeholder={strings.input_welcome_message_placeholder}
            maxLength={MAX_LENGTH_CREW_CHAT_WELCOME}
            value={welcome}
            onChange={setWelcome}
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
  const press = () => {
    if (isNonEmoji(title)) return onPress();
    toast.show('titleCanNotUseEmoji');
  };
  return <ActionButton text={strings.done} isReady={removeSpace(title) !== ''} onPress={press} />;
}

const styles = StyleSheet.create({
  content: { paddingBottom: 12 },
  welcome: { gap: 2, paddingTop: 16, paddingHorizontal: 20 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  area: { minHeight: 80, marginTop: 10, backgroundColor: colors.$gray10 },
});
