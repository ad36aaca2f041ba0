import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomTextInput } from '@/components/basic/CustomTextInput';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { ChangeForm } from './postForm';

type ContentSectionProps = { content: string; placeholder: string; change: ChangeForm };

/** The text of the post. */
export const ContentSection = memo(function ContentSection({
  content,
  placeholder,
  change,
}: ContentSectionProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <CustomTextInput
      style={[styles.input, isFocused && { borderColor: colors.$active }]}
      props={{
        accessibilityLabel: strings.feed_content,
        value: content,
        placeholder,
        maxLength: MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION,
        multiline: true,
        textAlignVertical: 'top',
        onChangeText: (text) => change({ content: text }),
        onFocus: () => setIsFocused(true),
        onBlur: () => setIsFocused(false),
      }}
    />
  );
});

const styles = StyleSheet.create({
  input: {
    ...typeScale.body,
    minHeight: 148,
    marginHorizontal: 20,
    marginBottom: 20,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
