import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MAX_LENGTH_CREW_CHAT_TITLE, MAX_LENGTH_CREW_CHAT_WELCOME } from '@/foundation/config';
import { SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { removeEmoji, removeLineBreak } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { BtnToggle } from '@/ui/basic/BtnToggle';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FormInput } from '@/ui/form/FormInput';
import { TextArea } from '@/ui/form/TextArea';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { useFocusAfterSlide } from '@/ui/input/useFocusAfterSlide';
import { HeaderAction } from '@/ui/page/HeaderAction';
import { MenuRow, MenuSection } from '@/ui/page/MenuSection';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { useLiveChat } from '../useLiveChat';
import { settingsOf, withTexts } from './chatSettings';
import { DeleteChatRow } from './DeleteChatRow';
import { useSettingsSaving } from './useSettingsSaving';

/** The owner's settings for a crew's chat: title, description, and who may write and join. */
export const MessageDetailCrewChatSettingScreen = observer(
  function MessageDetailCrewChatSettingScreen() {
    const [params] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING);
    const [chat, applyChange] = useLiveChat(params.crewChatData);
    const leaveThis = useLeaveThis();
    const welcomeInput = useRef<InputHandle>(null);
    useFocusAfterSlide(welcomeInput, params.isFocusInputWelcomeMessage === true);
    const [isWelcoming, setIsWelcoming] = useState(false);

    const settings = settingsOf(chat);
    const { title: savedTitle, welcome_message } = settings;
    const [title = savedTitle, setTitle] = useState<string>();
    const [welcome = welcome_message, setWelcome] = useState<string>();
    const edited = withTexts(chat, { title, welcome });

    const ids = { crewId: chat.crew?.id ?? -1, crewChatId: chat.id ?? -1 };

    const { isSaving, isOn, save, turn } = useSettingsSaving({
      settings,
      ...ids,
      onSaved: applyChange,
    });
    const finish = async () => {
      if (edited && (await save(edited))) leaveThis();
    };
    const hasTyped = useRef(false);
    const typeWelcome = () => {
      if (!hasTyped.current) {
        trackEvent('welcome_message', { crew_id: ids.crewId, room_id: ids.crewChatId });
      }
      hasTyped.current = true;
    };

    return (
      <ScrolledPage
        title={strings.crew_chat_setting}
        right={
          <HeaderAction
            text={strings.done}
            isReady={edited !== undefined && !isSaving}
            onPress={finish}
          />
        }
      >
        <ScrolledContent isTypingAtEnd={isWelcoming}>
          <MenuSection title={strings.title}>
            <FormInput
              value={title}
              onChange={setTitle}
              clean={(text) => removeEmoji(removeLineBreak(text))}
              style={styles.title}
              props={{
                accessibilityLabel: strings.title,
                placeholder: strings.input_title_placeholder,
                maxLength: MAX_LENGTH_CREW_CHAT_TITLE,
                multiline: true,
                submitBehavior: 'blurAndSubmit',
              }}
            />
          </MenuSection>
          <MenuSection title={strings.permission}>
            <MenuRow
              text={strings.chat_administrator_only}
              value={
                <BtnToggle
                  isOn={isOn('is_owner_only')}
                  props={{
                    accessibilityLabel: strings.chat_administrator_only,
                    onPress: () => turn('is_owner_only'),
                  }}
                />
              }
            />
            <MenuRow
              text={strings.private_chatting}
              value={
                <BtnToggle
                  isOn={isOn('is_private')}
                  props={{
                    accessibilityLabel: strings.private_chatting,
                    onPress: () => turn('is_private'),
                  }}
                />
              }
            />
            <View style={styles.welcome}>
              <CustomText style={typeScale.row}>{strings.welcome_message}</CustomText>
              <TextArea
                ref={welcomeInput}
                label={strings.welcome_message}
                value={welcome}
                onChange={setWelcome}
                onType={typeWelcome}
                onFocus={() => setIsWelcoming(true)}
                onBlur={() => setIsWelcoming(false)}
                placeholder={strings.input_welcome_message_placeholder}
                maxLength={MAX_LENGTH_CREW_CHAT_WELCOME}
              />
            </View>
            <DeleteChatRow {...ids} />
          </MenuSection>
        </ScrolledContent>
      </ScrolledPage>
    );
  },
);

const styles = StyleSheet.create({
  title: { ...typeScale.row, paddingVertical: 15 },
  welcome: { gap: 8, paddingVertical: 15 },
});
