/*
 * Draws seven dots with a nearly transparent text input stretched over them, so a tap on a dot
 * focuses the input. The digit itself is held by the parent: edits go up through onChange, and the
 * new value comes back to colour the first dot. The parent also gets the input's ref, so it can
 * move the keyboard here.
 */
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_GENDER_DIGIT } from '@/foundation/config';
import { labels } from '@/ui/basic/labels';
import { CustomTextInput, type InputHandle } from '@/ui/input/CustomTextInput';
import { useOverwriteWhenComplete } from '@/ui/input/useOverwrite';

type GenderDigitProps = {
  ref: Ref<InputHandle>;
  value: string;
  onChange: (digit: string) => void;
  /** Backspace was pressed in the empty field. */
  onStepBack: () => void;
  onFocus: () => void;
  onBlur: () => void;
};

/**
 * Used only as keys for the six dots that don't change; the digits are never displayed.
 */
const REST = ['1', '2', '3', '4', '5', '6'];

/** The first digit of the resident number's second half; dots stand for the other six. */
export function GenderDigit({
  ref,
  value,
  onChange,
  onStepBack,
  onFocus,
  onBlur,
}: GenderDigitProps) {
  // Shared by the two calls in onChangeText, which have to run in their given order.
  const overwrite = useOverwriteWhenComplete(MAX_LENGTH_GENDER_DIGIT);
  return (
    <View style={styles.row}>
      <View style={[styles.dot, value !== '' && { backgroundColor: colors.$active }]} />
      {REST.map((place) => (
        <View key={place} style={styles.dot} />
      ))}
      <CustomTextInput
        style={styles.input}
        props={{
          ref,
          value,
          secureTextEntry: true,
          caretHidden: true,
          keyboardType: 'number-pad',
          accessibilityLabel: labels.genderDigit,
          // The input sets no maxLength, so a key pressed in a filled field can deliver two
          // characters, such as "13" after "1". The hook first learns the old value and then
          // reduces the text to what is kept.
          onChangeText: (text) => {
            overwrite.replace(value);
            onChange(overwrite.digitsOf(text));
          },
          // Backspace in an empty field changes no text, so onChangeText wouldn't report it. With
          // "1" entered, the first press just deletes the digit and the second one steps back.
          onKeyPress: ({ nativeEvent }) => {
            if (nativeEvent.key === 'Backspace' && value === '') onStepBack();
          },
          onFocus,
          onBlur,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.$gray30 },
  // An invisible input over all dots. iOS ignores touches on views with an opacity below 0.01.
  input: { position: 'absolute', inset: 0, opacity: 0.02 },
});
