/*
 * Shows category chips and toggles in their variants, so that each can be pressed and seen to
 * change. The four chip rows share two states: the single-choice rows follow one index and the
 * multiple-choice rows one list, so a press in a row also changes the other row of its kind. Each
 * toggle keeps its own state instead.
 */
import { type ComponentProps, useState } from 'react';
import { CategoryFilterListItem } from '@/components/filter/CategoryFilterListItem';
import { BtnToggle } from '@/ui/basic/BtnToggle';
import { Page, Sample } from '../Page';

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;
const names = ['등산', '백패킹', '클라이밍', '겨울 산행과 설산 트레킹'];

export function ChoicePage() {
  const [one, setOne] = useState(0);
  const [many, setMany] = useState<readonly number[]>([1, 3]);
  // A pressed index leaves the list if it is there and joins its end if not: from [1, 3], pressing
  // 3 gives [1] and pressing 0 gives [1, 3, 0]. The result is a new array, since React skips the
  // render when it gets the same reference.
  const flip = (index: number) =>
    setMany(many.includes(index) ? many.filter((item) => item !== index) : [...many, index]);

  // `isMultiSelect` picks both the state that is read and the one that is written. `text`, `isOn`
  // and `props` come after the spread, so a variant can't override them.
  const chips = (chip: Partial<ComponentProps<typeof CategoryFilterListItem>>) =>
    names.map((name, index) => (
      <CategoryFilterListItem
        key={name}
        {...chip}
        text={name}
        isOn={chip.isMultiSelect ? many.includes(index) : one === index}
        props={{ onPress: () => (chip.isMultiSelect ? flip(index) : setOne(index)) }}
      />
    ));

  return (
    <Page>
      <Sample title="하나 고르기" style={row}>
        {chips({})}
      </Sample>
      <Sample title="하나 고르기, 채움, 표시 없음" style={row}>
        {chips({ isFillBG: true, isUseIcon: false })}
      </Sample>
      <Sample title="여러 개 고르기" style={row}>
        {chips({ isMultiSelect: true })}
      </Sample>
      <Sample title="여러 개 고르기, 채움, 중간 굵기" style={row}>
        {chips({ isMultiSelect: true, isFillBG: true, isOnTextBold: false })}
      </Sample>
      <Sample title="켜고 끄기, 색 없이" style={row}>
        <Toggle name="채팅 알림" start />
        <Toggle name="혜택 알림" />
        <Toggle name="지난 알림" start isDisableColor />
      </Sample>
    </Page>
  );
}

function Toggle({
  name,
  start = false,
  isDisableColor,
}: {
  name: string;
  start?: boolean;
  isDisableColor?: boolean;
}) {
  const [isOn, setIsOn] = useState(start);
  return (
    <BtnToggle
      isOn={isOn}
      isDisableColor={isDisableColor}
      props={{ accessibilityLabel: name, onPress: () => setIsOn(!isOn) }}
    />
  );
}
