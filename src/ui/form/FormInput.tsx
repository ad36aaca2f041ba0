import { CustomTextInput, type CustomTextInputProps } from '../input/CustomTextInput';
import { useDebouncedText } from '../input/debouncedText';

export type FormInputProps = Omit<CustomTextInputProps, 'props'> & {
  value: string;
  /** Comes when the typing rests, before the field is left, and before anything is pressed. */
  onChange: (text: string) => void;
  /** What is taken of a text that is typed or pasted. */
  clean?: (text: string) => string;
  /** How the text shows. */
  format?: (text: string) => string;
  /** Hears every letter at once. */
  onType?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: (text: string) => void;
  /** Further properties of the input. */
  props?: Omit<
    NonNullable<CustomTextInputProps['props']>,
    'value' | 'onChangeText' | 'onFocus' | 'onBlur'
  >;
};

const asItIs = (text: string) => text;

/** A text of a form. Typing doesn't wait until the whole form is drawn. */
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
  const { text, type, tell } = useDebouncedText(value, onChange);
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
          tell();
          onBlur?.(text);
        },
      }}
    />
  );
}
