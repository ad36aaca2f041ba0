/*
 * Shows the text input empty, with a long bold text, limited to four digits and with several
 * lines. Each sample is a `Field`, which keeps the text in its own state and passes it back as the
 * value, so typing in one sample leaves the others alone.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { Page, Sample } from '../Page';

const box = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  borderBottomWidth: 1,
  borderBottomColor: colors.$gray30,
} as const;
/**
 * `flex: 1` lets the input fill the row beside the clear button. One line takes 24 + 2 × 10 = 44
 * in height.
 */
const text = { flex: 1, fontSize: 16, lineHeight: 24, paddingVertical: 10 };

export function InputPage() {
  return (
    <Page>
      <Sample title="비어 있을 때와 지우기 단추" style={box}>
        <Field props={{ placeholder: '닉네임을 입력해 주세요' }} hasBtnClear />
      </Sample>
      <Sample title="긴 글, 굵게" style={box}>
        <Field
          start="지리산 종주를 함께할 분을 찾고 있는 아주 긴 닉네임이에요"
          props={{ maxLength: 100 }}
          fontWeight="bold"
          hasBtnClear
        />
      </Sample>
      <Sample title="숫자 네 자리" style={box}>
        <Field props={{ keyboardType: 'number-pad', maxLength: 4, placeholder: '인증번호' }} />
      </Sample>
      <Sample title="여러 줄" style={box}>
        <Field
          start={'첫째 줄이에요.\n둘째 줄은 조금 더 길어서 화면 끝에서 다음 줄로 넘어가요.'}
          props={{ multiline: true, maxLength: 500 }}
        />
      </Sample>
      <View style={{ height: 40 }} />
    </Page>
  );
}

/**
 * `value` and `onChangeText` come after the spread, so a sample can't replace them and cut the
 * input off from its state. The placeholder doubles as the accessibility label; samples without
 * one get none.
 */
function Field({
  start = '',
  props,
  ...input
}: ComponentProps<typeof CustomTextInput> & { start?: string }) {
  // `start` is read on the first render only; after that the text belongs to the user.
  const [value, setValue] = useState(start);
  return (
    <CustomTextInput
      {...input}
      style={text}
      props={{ ...props, value, onChangeText: setValue, accessibilityLabel: props?.placeholder }}
    />
  );
}
