import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAddKeyword } from '@/components/search/useAddKeyword';
import { colors } from '@/foundation/colors';
import { MAX_MY_KEYWORD_COUNT, MAX_MY_KEYWORD_LIST_COUNT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useInstantPress } from '@/ui/basic/useInstantPress';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** The words that the user is told of when new products match them. */
export const SettingKeywordManagementScreen = observer(function SettingKeywordManagementScreen() {
  const { AuthStore, UserStore } = useStore();
  const keywords = UserStore.myKeywordList;
  const toast = useToast();
  const add = useAddKeyword(toast.show);
  const [text, setText] = useState('');
  const [isTyping, setIsTyping] = useState(false);
  const isRegistered = keywords.some(({ keyword }) => keyword.toLowerCase() === text.toLowerCase());
  const isReady = text !== '' && !isRegistered;

  const submit = async () => {
    if (!(await add(text, isRegistered))) return;
    setText('');
    toast.show('keywordNotificationRegistered', { data: { icon: 'check' } });
  };
  const instantSubmit = useInstantPress(submit);
  const remove = async (id: number, keyword: string) => {
    try {
      const response = await UserStore.deleteAccountsUsersUseridKeywordsKeywordIdAsync(
        AuthStore.userInfo?.id ?? -1,
        id,
        keyword,
      );
      if (response?.status === 200) toast.show('keywordNotificationsTurnedOff');
    } catch (error) {
      failureToast(toast, error);
    }
  };

  return (
    <ScrolledPage title={strings.keyword_notification_management}>
      <ScrolledContent style={styles.content}>
        <View style={[styles.field, isTyping && { borderBottomColor: colors.$black }]}>
          <CustomTextInput
            style={styles.input}
            props={{
              multiline: true,
              maxLength: MAX_MY_KEYWORD_COUNT,
              accessibilityLabel: strings.input_keyword_placeholder,
              placeholder: strings.input_keyword_placeholder,
              returnKeyType: 'done',
              submitBehavior: 'blurAndSubmit',
              value: text,
              onChangeText: setText,
              onSubmitEditing: submit,
              onFocus: () => setIsTyping(true),
              onBlur: () => setIsTyping(false),
            }}
          />
          <Pressable
            accessibilityRole="button"
            hitSlop={6}
            style={[styles.submit, isReady && { backgroundColor: colors.$active }]}
            {...instantSubmit}
          >
            <CustomText fontWeight="bold" style={styles.submitText}>
              {strings.registration}
            </CustomText>
          </Pressable>
        </View>
        <CustomText style={styles.guide}>{strings.register_keyword_guide}</CustomText>
        <View style={styles.heading}>
          <Heading style={typeScale.title}>{strings.registered_keyword}</Heading>
          <CustomText style={typeScale.body}>
            <CustomText
              fontWeight="bold"
              style={{ color: keywords.length > 0 ? colors.$sunrise_orange_60 : colors.$gray60 }}
            >
              {keywords.length}
            </CustomText>
            {`/${MAX_MY_KEYWORD_LIST_COUNT}`}
          </CustomText>
        </View>
        <View style={styles.chips}>
          {keywords.map(({ id, keyword }) => (
            <View key={id} style={styles.chip}>
              <CustomText fontWeight="medium" style={styles.keyword}>
                {keyword}
              </CustomText>
              <IconButton
                name="close"
                size={20}
                color={colors.$gray60}
                label={`${keyword} ${labels.delete}`}
                onPress={() => remove(id, keyword)}
              />
            </View>
          ))}
        </View>
      </ScrolledContent>
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  content: { paddingTop: 12, paddingHorizontal: 20 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  input: { ...typeScale.row, flex: 1, minHeight: 52, paddingVertical: 15 },
  submit: {
    minHeight: 32,
    minWidth: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: colors.$disabled_1,
  },
  submitText: { ...typeScale.card, color: colors.$white },
  guide: { ...typeScale.detail, marginTop: 12, color: colors.$txt_secondary },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 32 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
  chip: {
    minHeight: 36,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  keyword: { ...typeScale.card, flexShrink: 1, paddingVertical: 8 },
});
