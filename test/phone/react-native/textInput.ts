// Text fields.
import type { NativeLibrary, ViewManager } from '../library';
import { system } from '../settings';
import { focusField, followFocus } from './keyboard';
import { color, textCss } from './style';
import { measureText, paddingCss } from './text';
import { type NativeView, type Props, send, viewAt } from './views';

type Field = HTMLInputElement | HTMLTextAreaElement;
const fieldOf = (view: NativeView) => view.element as unknown as Field;

/** How often the user has changed a text. The app names it to say which text it has seen. */
const counts = new WeakMap<Element, number>();
const countOf = (field: Element) => counts.get(field) ?? 0;

const isMultiline = ({ element }: NativeView) => element instanceof HTMLTextAreaElement;

/**
 * Only Android keeps what was selected, or the part of the new text that corresponds (`maybeSetText` in
 * ReactEditText.kt).
 */
function setText(field: Field, text: string): void {
  const { value, selectionStart, selectionEnd } = field;
  if (value === text) return;
  field.value = text;
  if (system === 'ios' || !value) return;
  const moved = (at: number | null) => Math.floor(((at ?? 0) * text.length) / value.length);
  field.setSelectionRange(moved(selectionStart), moved(selectionEnd));
}

function drawField(view: NativeView): void {
  const { props } = view;
  const field = fieldOf(view);
  field.placeholder = String(props.placeholder ?? '');
  field.style.setProperty('--placeholder', color(props.placeholderTextColor));
  field.readOnly = props.editable === false;
  if (props.maxLength) field.maxLength = Number(props.maxLength);
  if (field instanceof HTMLInputElement) {
    if (props.secureTextEntry) field.type = 'password';
    if (props.keyboardType)
      field.inputMode = /pad|numeric/.test(String(props.keyboardType)) ? 'numeric' : 'text';
  }
  const text = props.text ?? props.value;
  const isOld = Number(props.mostRecentEventCount ?? 0) < countOf(field);
  if (typeof text === 'string' && !isOld) setText(field, text);
}

const input = (makeField: (props: Props) => Field): ViewManager => ({
  className: 'input',
  create: makeField,
  css: ({ props }) => ({
    ...textCss(props),
    ...paddingCss(props),
    wordBreak: system === 'ios' ? 'keep-all' : '',
  }),
  draw: drawField,
  measure: (view, limit) => {
    const { props } = view;
    const text = String(props.text || props.value || props.placeholder || '');
    return measureText(text, props, isMultiline(view) ? limit : Infinity);
  },
  // Browsers don't tell that a removed field has lost the focus.
  removed: followFocus,
  commands: {
    focus: (view) => focusField(fieldOf(view)),
    blur: (view) => fieldOf(view).blur(),
    setTextAndSelection: (view, count: number, text: string | null, start: number, end: number) => {
      const field = fieldOf(view);
      if (count < countOf(field)) return;
      if (text !== null) setText(field, text);
      if (start >= 0) field.setSelectionRange(start, end);
    },
  },
});
const line = () => document.createElement('input');
const lines = () => document.createElement('textarea');

export const textInput: NativeLibrary = {
  views: {
    RCTSinglelineTextInputView: input(line),
    RCTMultilineTextInputView: input(lines),
    AndroidTextInput: input(({ multiline }) => (multiline ? lines() : line())),
  },
};

function watch<Name extends keyof DocumentEventMap>(
  name: Name,
  act: (view: NativeView, field: Field, event: DocumentEventMap[Name]) => void,
): void {
  document.addEventListener(
    name,
    (event) => {
      const view = viewAt(event.target as Element);
      if (view?.manager.className === 'input') act(view, fieldOf(view), event);
    },
    true,
  );
}
// An iPhone's keyboard types the parts of a Korean syllable one by one, and composes them only once the
// field has taken the key, which a full one doesn't (`textInputShouldChangeText` in
// RCTTextInputComponentView.mm).
watch('beforeinput', (_, field, event) => {
  const { selectionStart: at, selectionEnd: end, value, maxLength } = field;
  const isFull = maxLength >= 0 && value.length >= maxLength;
  if (system !== 'ios' || event.inputType !== 'insertText' || !at || at !== end || isFull) return;
  const syllable = `${value[at - 1]}${event.data}`.normalize('NFKC');
  if (!/^[가-힣]$/.test(syllable)) return;
  event.preventDefault();
  field.setRangeText(syllable, at - 1, at, 'end');
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
});

const textOf = (field: Field) => ({ text: field.value, eventCount: countOf(field) });

// Both systems tell of a key before the text has changed (`sendKeyEvent` in
// ReactEditTextInputConnectionWrapper.kt).
watch('beforeinput', (view, _, { data }) => {
  if (data?.length === 1) send(view, 'topKeyPress', { key: data });
});
watch('keydown', (view, _, { key }) => {
  if (key === 'Backspace') send(view, 'topKeyPress', { key });
});
watch('input', (view, field) => {
  counts.set(field, countOf(field) + 1);
  send(view, 'topChange', textOf(field));
});
watch('focus', (view, field) => {
  if (view.props.selectTextOnFocus) {
    // A click places the cursor once it ends.
    if (field.matches(':active'))
      field.addEventListener('click', () => field.select(), { once: true });
    else field.select();
  }
  send(view, 'topFocus', textOf(field));
});
watch('blur', (view, field) => send(view, 'topBlur', textOf(field)));
watch('keydown', (view, field, event) => {
  if (event.key !== 'Enter') return;
  const does = view.props.submitBehavior ?? (isMultiline(view) ? 'newline' : 'blurAndSubmit');
  if (does === 'newline') return;
  event.preventDefault();
  send(view, 'topSubmitEditing', textOf(field));
  if (does === 'blurAndSubmit') field.blur();
});
