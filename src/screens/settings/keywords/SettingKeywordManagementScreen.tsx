/*
 * Lets the user register a keyword in a text field and shows the registered ones as chips, each
 * with a delete button. The words and the functions that change them come from useKeywords; the
 * screen itself holds only the typed text and whether the field has focus. The keyboard's done key
 * and the register button both lead to `submit`, which empties the field at once and puts the text
 * back if the registration fails.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeywords } from '@/components/search/useKeywords';
import { colors } from '@/foundation/colors';
import { MAX_MY_KEYWORD_COUNT, MAX_MY_KEYWORD_LIST_COUNT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { removeLineBreak } from '@/foundation/text';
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
import { useToast } from '@/ui/toast/ToastMessage';

/** The user's keyword alerts. */
export const SettingKeywordManagementScreen = observer(function SettingKeywordManagementScreen() {
  const toast = useToast();
  // Each word serves as the React key of its chip and as the argument of `remove`, so the list
  // relies on every word occurring once.
  const { words, add, remove } = useKeywords(toast.show);
  const [text, setText] = useState('');
  const [isTyping, setIsTyping] = useState(false);
  // The comparison ignores case: with 'Lamp' registered, 'lamp' counts as registered too.
  const isRegistered = words.some((word) => word.toLowerCase() === text.toLowerCase());
  // Affects only the colours of the button. The button stays pressable, and an empty or repeated
  // text still reaches `add`, which is told about the repetition through `isRegistered`.
  const isReady = text !== '' && !isRegistered;

  const submit = async () => {
    // A falsy result means that no registration was started, and the text then stays in the field
    // for the user to change. Otherwise the result is awaited below.
    const added = add(text, isRegistered);
    if (!added) return;
    // Emptied before the wait, so that the next keyword can be typed while this one is being
    // registered.
    setText('');
    // A truthy result shows the toast, exactly false restores the text, and undefined does
    // neither. `text` is still the submitted value here, so the restoring step reads the current
    // one through a function: if 'lamp' fails while 'sofa' is being typed, 'sofa' stays; if the
    // field is empty, 'lamp' returns.
    const isAdded = await added;
    if (isAdded) toast.show('keywordNotificationRegistered', { data: { icon: 'check' } });
    // Restores the text for a retry, unless the user is typing another one.
    if (isAdded === false) setText((typed) => typed || text);
  };
  // The result is spread onto the button as props in place of an onPress, while the keyboard calls
  // `submit` directly.
  const instantSubmit = useInstantPress(submit);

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
              // A multiline field accepts line breaks, for example in pasted text, so they are
              // taken out before the text is stored.
              onChangeText: (typed) => setText(removeLineBreak(typed)),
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
            <CustomText
              fontWeight="bold"
              style={[styles.submitText, !isReady && { color: colors.$gray70 }]}
            >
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
              style={{ color: words.length > 0 ? colors.$sunrise_orange_60 : colors.$gray60 }}
            >
              {words.length}
            </CustomText>
            {`/${MAX_MY_KEYWORD_LIST_COUNT}`}
          </CustomText>
        </View>
        <View style={styles.chips}>
          {words.map((word) => (
            <View key={word} style={styles.chip}>
              <CustomText fontWeight="medium" style={styles.keyword}>
                {word}
              </CustomText>
              <IconButton
                name="close"
                size={20}
                color={colors.$gray60}
                label={`${word} ${labels.delete}`}
                onPress={() => remove(word)}
              />
            </View>
          ))}
        </View>
      </ScrolledContent>
    </ScrolledPage>
  );
});

/**
 * The grey line and the disabled button colour are the resting state, which the screen overrides
 * inline. A chip is at most as wide as its container and the keyword inside may shrink, so a long
 * word wraps and leaves room for the delete button.
 */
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
    backgroundColor: colors.$disabled_2,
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
