import { CustomTextInput, type CustomTextInputProps } from '../input/CustomTextInput';
import { useDebouncedText } from '../input/debouncedText';

export type FormInputProps = Omit<CustomTextInputProps, 'props'> & {
  value: string;
  /** Debounced; also called before the field loses focus and before anything is pressed. */
  onChange: (text: string) => void;
  /** Cleans typed or pasted text. */
  clean?: (text: string) => string;
  /** Formats the text for display. */
  format?: (text: string) => string;
  /** Called for every letter at once. */
  onType?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: (text: string) => void;
  /** Other props of the input. */
  props?: Omit<
    NonNullable<CustomTextInputProps['props']>,
    'value' | 'onChangeText' | 'onFocus' | 'onBlur'
  >;
};

const asItIs = (text: string) => text;

/** A text input for forms. It responds at once, since the form is updated with a debounce. */
export function FormInput({
  value,
  onChange,
  clean = asItIs,
  format = asItIs,
  onType,
  onFocus,
  onBlur,
  props,
  ...input
}: FormInputProps) {
  const { text, type, flush } = useDebouncedText(value, onChange);
  return (
    <CustomTextInput
      {...input}
      props={{
        ...props,
        value: format(text),
        onChangeText: (typed) => {
          const taken = clean(typed);
          type(taken);
          onType?.(taken);
        },
        onFocus,
        onBlur: () => {
          flush();
          onBlur?.(text);
        },
      }}
    />
  );
}
