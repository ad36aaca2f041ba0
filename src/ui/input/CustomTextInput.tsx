import { type ComponentRef, type Ref, useRef, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  // biome-ignore lint/style/noRestrictedImports: this is the input that all others use
  TextInput,
  type TextInputProps,
  type TextStyle,
} from 'react-native';
import { colors } from '@/foundation/colors';
import { useEvent } from '@/foundation/useEvent';
import { useUnsavedInput } from '@/navigation/interruptions';
import { type FontWeight, fontStyle, wholeWords } from '../basic/fonts';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { MAX_TEXT_SCALE } from '../basic/largeTexts';
import { centringSpace } from './inputSpace';
import { nativeLimit, withinLimit } from './textLimit';

export type InputHandle = ComponentRef<typeof TextInput>;

export type CustomTextInputProps = {
  /** Props of the native input, including `ref`. */
  props?: TextInputProps & { ref?: Ref<InputHandle> };
  style?: StyleProp<TextStyle>;
  fontWeight?: FontWeight;
  /** Shows a clear button in a filled input. */
  hasBtnClear?: boolean;
  handleBtnClear?: () => void;
};

const defaults = {
  keyboardType: 'default',
  maxLength: 30,
  placeholderTextColor: colors.$gray40,
  autoComplete: 'off',
  autoCorrect: false,
  autoCapitalize: 'none',
  scrollEnabled: false,
  enablesReturnKeyAutomatically: true,
  lineBreakStrategyIOS: 'hangul-word',
  maxFontSizeMultiplier: MAX_TEXT_SCALE,
} as const satisfies TextInputProps;

/** react-native-web supports only the older prop `blurOnSubmit`. */
const submitKey = (behavior: TextInputProps['submitBehavior']) =>
  Platform.OS === 'web' && behavior && { blurOnSubmit: behavior === 'blurAndSubmit' };

/** The app's text input; use it for every input. */
export function CustomTextInput({
  props = {},
  style,
  fontWeight,
  hasBtnClear = false,
  handleBtnClear,
}: CustomTextInputProps) {
  const [space, setSpace] = useState(0);
  /** The text before the user has typed. */
  const [original, setOriginal] = useState<string>();
  const hasTyped = useRef(false);
  const selectAll = useEvent((input: InputHandle) => {
    // The next key would replace what was typed meanwhile.
    if (!hasTyped.current) input.setSelection(0, props.value?.length ?? 0);
  });
  const { maxLength } = { ...defaults, ...props };
  const isSearch = props.returnKeyType === 'search';
  useUnsavedInput(!isSearch && original !== undefined && props.value !== original);
  return (
    <>
      <TextInput
        {...defaults}
        {...props}
        {...submitKey(props.submitBehavior)}
        maxLength={nativeLimit(maxLength)}
        onChangeText={(text) => {
          const { value = '' } = props;
          hasTyped.current = true;
          setOriginal((last) => last ?? value);
          const isLimited = Platform.OS === 'ios' && maxLength !== undefined;
          props.onChangeText?.(isLimited ? withinLimit(value, text, maxLength) : text);
        }}
        onFocus={(event) => {
          props.onFocus?.(event);
          hasTyped.current = false;
          if (Platform.OS !== 'ios' || !props.selectTextOnFocus) return;
          // iOS loses the selection if the text changes with the focus, as numbers do that lose
          // their separators: selects it again afterwards.
          const input = event.currentTarget as unknown as InputHandle;
          setTimeout(() => selectAll(input));
        }}
        selectionColor={colors.$sunrise_orange_60}
        style={[
          styles.input,
          style,
          fontStyle(fontWeight),
          space > 0 && { paddingTop: space, paddingBottom: space },
        ]}
        onLayout={(event) => {
          props.onLayout?.(event);
          if (Platform.OS !== 'android' || props.multiline || space !== 0) return;
          setSpace(centringSpace(event.nativeEvent.layout.height, StyleSheet.flatten(style)));
        }}
      />
      {hasBtnClear && Boolean(props.value) && (
        <IconButton
          name="clear"
          size={20}
          color={colors.$gray40}
          label={labels.clear}
          isInstant
          onPress={() => {
            if (!props.onChangeText) return;
            props.onChangeText('');
            handleBtnClear?.();
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  input: {
    minWidth: 0,
    minHeight: 0,
    padding: 0,
    margin: 0,
    ...fontStyle('regular'),
    ...wholeWords,
    fontSize: 10,
    lineHeight: 14,
    color: colors.$txt_primary_1,
  },
});
