/*
 * Exercises the sheets in three ways. SheetFrame stays mounted and is driven by a visibility flag,
 * with its look taken from a table of frames; the option menu and the form are mounted only while
 * open. Results of all but the form end up in one line of text at the top. A list behind the
 * sheets counts its own renders, which reveals whether opening something disturbs it.
 */
import { StackActions } from '@react-navigation/native';
import { memo, useRef, useState } from 'react';
import { navigationRef } from '@/navigation/handle';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { GestureSheet, type SheetHandle } from '@/ui/sheet/GestureSheet';
import { OptionSheet } from '@/ui/sheet/OptionSheet';
import { PullArea } from '@/ui/sheet/PullArea';
import { SheetFrame, type SheetFrameProps } from '@/ui/sheet/SheetFrame';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetTitle } from '@/ui/sheet/SheetTitle';
import { useToast } from '@/ui/toast/ToastMessage';
import { Action, Page, Sample } from '../Page';

const inset = { paddingHorizontal: 20 };

function Choices({ onChoose }: { onChoose: () => void }) {
  const toast = useToast();
  return (
    <PullArea style={inset}>
      <Action title="수정하기" onPress={onChoose} />
      <Action title="주소 복사" onPress={() => toast.show('addressCopied')} />
    </PullArea>
  );
}

const reasons = Array.from({ length: 40 }, (_, index) => `${index + 1}번째 이유`);

function LongList({ onChoose }: { onChoose: () => void }) {
  return (
    <SheetScroll style={inset}>
      {reasons.map((reason) => (
        <Action key={reason} title={reason} onPress={onChoose} />
      ))}
    </SheetScroll>
  );
}

/**
 * The two added flags belong to this page; SheetPage takes them off before handing the rest to
 * SheetFrame.
 */
type Frame = Partial<SheetFrameProps> & { isLong?: boolean; comesBack?: boolean };

/**
 * Each key is both the button's title and its React key. A field left out is not passed, so
 * SheetFrame's own default applies.
 */
const frames: Record<string, Frame> = {
  '끌 수 있는 시트': { isDraggable: true },
  '긴 시트': { isDraggable: true, keepsOwnBottom: true, isLong: true },
  '끌 수 없는 시트': {},
  '모난 시트': { hasRoundTop: false },
  '배경으로 닫히지 않는 시트': { isDraggable: true, closesOnBackdrop: false },
  '창 없는 시트': { isDraggable: true, isInWindow: false },
  '고르면 다시 올라오는 시트': { isDraggable: true, comesBack: true },
};

export function SheetPage() {
  const [frame, setFrame] = useState<Frame>({});
  const [isOpen, setIsOpen] = useState(false);
  const [open, setOpen] = useState<'menu' | 'form'>();
  const [said, setSaid] = useState('닫힌 적 없음');
  // A ref, so that the count is current even if the sheet calls a callback from an earlier render.
  // The text set beside it causes the render.
  const closings = useRef(0);
  const { isLong, comesBack, ...props } = frame;

  // Lowers the flag and leaves the counting to closed. With comesBack, the flag rises again 150 ms
  // later.
  const choose = () => {
    setIsOpen(false);
    // Reopens it before the closing animation has ended.
    if (comesBack) setTimeout(() => setIsOpen(true), 150);
  };
  // Lowers the flag again for closings that did not start in choose, so that the state agrees with
  // the sheet and the next press can open it.
  const closed = () => {
    closings.current += 1;
    setIsOpen(false);
    setSaid(`${closings.current}번 닫힘`);
  };
  return (
    <>
      <Page>
        <CustomText props={{ testID: 'said' }}>{said}</CustomText>
        <Sample title="시트">
          {Object.entries(frames).map(([title, chosen]) => (
            <Action
              key={title}
              title={title}
              onPress={() => {
                // Both updates land in the same render, so the sheet opens with the new frame. The
                // frame is kept after closing, so the content does not change on the way down.
                setFrame(chosen);
                setIsOpen(true);
              }}
            />
          ))}
          <Action title="메뉴" onPress={() => setOpen('menu')} />
          <Action title="높이가 정해진 시트" onPress={() => setOpen('form')} />
        </Sample>
        <Sample title="시트 뒤의 목록">
          {names.map((name) => (
            <Row key={name} name={name} />
          ))}
        </Sample>
      </Page>
      <SheetFrame
        {...props}
        isVisible={isOpen}
        onScreenBlur={() => setIsOpen(false)}
        onClosed={closed}
      >
        {isLong ? <LongList onChoose={choose} /> : <Choices onChoose={choose} />}
      </SheetFrame>
      {open === 'menu' && <Menu tell={setSaid} onDismiss={() => setOpen(undefined)} />}
      {open === 'form' && <Form onDismiss={() => setOpen(undefined)} />}
    </>
  );
}

const names = ['텐트', '침낭', '버너', '의자', '랜턴'];

/** Shows how often it was rendered: whatever opens above must not re-render it. */
const Row = memo(function Row({ name }: { name: string }) {
  // The result is unused on purpose: memo already skips renders for an unchanged name, so a rising
  // count points to an update that came through this hook.
  useToast();
  const drawn = useRef(0);
  // Written during render and held in a ref, so that counting does not itself cause another
  // render.
  drawn.current += 1;
  return <CustomText style={{ lineHeight: 44 }}>{`${name}, ${drawn.current}번 그림`}</CustomText>;
});

function Menu({ onDismiss, tell }: { onDismiss: () => void; tell: (text: string) => void }) {
  return (
    <OptionSheet
      onDismiss={onDismiss}
      options={[
        { text: '수정하기', icon: 'write', onPress: () => tell('수정') },
        { text: '나중에 하기', isAfterClosing: true, onPress: () => tell('닫힌 뒤') },
        {
          text: '고정하기',
          question: { alertType: 'pinMessage', closesOnNo: true },
          // This item carries a question, as do the two deletions below. The last of those has no
          // onPress, so it has nothing to report.
          onPress: () => tell('고정'),
        },
        {
          text: '삭제하기',
          question: { alertType: 'deleteMessage' },
          onPress: () => tell('삭제'),
        },
        {
          text: '거래 중 삭제하기',
          question: { alertType: 'productPaymentProgressBlockDelete', isShowBtnCancel: false },
        },
        { text: '알림', isOn: true, onPress: () => tell('알림') },
        {
          text: '다른 화면 열기',
          // Goes through the shared navigation ref instead of a hook. A push adds a new screen on
          // top even if that route is already in the stack.
          onPress: () => navigationRef.dispatch(StackActions.push('Toast')),
        },
      ]}
    />
  );
}

const feeTitle = '배송비를 정해 주세요';

/** A sheet with a given height, and a button that stays above the keyboard. */
function Form({ onDismiss }: { onDismiss: () => void }) {
  // The button closes the sheet through this handle. Calling onDismiss directly would unmount the
  // form at once, leaving no time for a closing movement.
  const sheet = useRef<SheetHandle>(null);
  // Kept as text, and the button is ready as soon as it is not empty, so '0' is accepted as a fee.
  const [fee, setFee] = useState('');
  return (
    <GestureSheet
      ref={sheet}
      onDismiss={onDismiss}
      height="62%"
      foot={
        <ActionButton text="적용하기" isReady={fee !== ''} onPress={() => sheet.current?.close()} />
      }
    >
      <SheetTitle>{feeTitle}</SheetTitle>
      <SheetScroll contentContainerStyle={inset}>
        <CustomTextInput
          style={{ height: 52, fontSize: 16 }}
          props={{ value: fee, onChangeText: setFee, placeholder: '배송비' }}
        />
        {reasons.map((reason) => (
          <CustomText key={reason} style={{ lineHeight: 44 }}>
            {reason}
          </CustomText>
        ))}
      </SheetScroll>
    </GestureSheet>
  );
}
