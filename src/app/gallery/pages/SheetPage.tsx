import { StackActions } from '@react-navigation/native';
import { memo, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Alert } from '@/components/alert/Alert';
import { CustomText } from '@/components/basic/CustomText';
import { BottnomSheet, type BottnomSheetProps } from '@/components/sheet/BottnomSheet';
import { GestureSheet, type SheetHandle } from '@/components/sheet/GestureSheet';
import { type SheetContentProps, sheetContents } from '@/components/sheet/sheetContents';
import { useToast } from '@/components/toast/ToastMessage';
import { navigationRef } from '@/navigation/handle';
import { Action, Page, Sample } from '../Page';

const inset = { paddingHorizontal: 20 };

// Short and long, in place of what the app's screens show.
sheetContents.register({
  reviewMore: () => Choices,
  deactivateReason: () => LongList,
});

function Choices({ onCallback }: SheetContentProps<'reviewMore'>) {
  const toast = useToast();
  return (
    <View style={inset}>
      <Action title="수정하기" onPress={() => onCallback(0)} />
      <Action title="주소 복사" onPress={() => toast.show('addressCopied')} />
    </View>
  );
}

const reasons = Array.from({ length: 40 }, (_, index) => `${index + 1}번째 이유`);

function LongList({ onCallback }: SheetContentProps<'deactivateReason'>) {
  return (
    <ScrollView style={inset}>
      {reasons.map((reason, index) => (
        <Action key={reason} title={reason} onPress={() => onCallback(index)} />
      ))}
    </ScrollView>
  );
}

type Host = Partial<BottnomSheetProps<'reviewMore'>> & { isLong?: boolean; comesBack?: boolean };

const hosts: Record<string, Host> = {
  '끌 수 있는 시트': {},
  '손잡이만 끄는 긴 시트': { isSwipeableHeader: true, isUseSafeAreaBottom: true, isLong: true },
  '끌 수 없는 시트': { isSwipeable: false },
  '모난 시트': { isSwipeable: false, isRoundHeader: false },
  '배경으로 닫히지 않는 시트': { isDimmedClose: false },
  '창 없는 시트': { isRenderModal: false },
  '고르면 다시 올라오는 시트': { comesBack: true },
};

export function SheetPage() {
  const [host, setHost] = useState<Host>({});
  const [isOpen, setIsOpen] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [said, setSaid] = useState('닫힌 적 없음');
  const closings = useRef(0);
  const { isLong, comesBack, ...props } = host;

  const choose = () => {
    setIsOpen(false);
    // Before it is down.
    if (comesBack) setTimeout(() => setIsOpen(true), 150);
  };
  const closed = () => {
    closings.current += 1;
    setIsOpen(false);
    setSaid(`${closings.current}번 닫힘`);
  };
  return (
    <>
      <Page>
        <Sample title={said}>
          {Object.entries(hosts).map(([title, chosen]) => (
            <Action
              key={title}
              title={title}
              onPress={() => {
                setHost(chosen);
                setIsOpen(true);
              }}
            />
          ))}
          <Action title="메뉴" onPress={() => setIsMenuOpen(true)} />
        </Sample>
        <Sample title="시트 뒤의 목록">
          {names.map((name) => (
            <Row key={name} name={name} />
          ))}
        </Sample>
      </Page>
      <BottnomSheet
        {...props}
        isVisible={isOpen}
        sheetType={isLong ? 'deactivateReason' : 'reviewMore'}
        onCallback={choose}
        onRequestClose={closed}
      />
      {isMenuOpen && <Menu onDismiss={() => setIsMenuOpen(false)} />}
    </>
  );
}

const names = ['텐트', '침낭', '버너', '의자', '랜턴'];

/** Tells how often it was drawn: what opens above it is none of its business. */
const Row = memo(function Row({ name }: { name: string }) {
  useToast();
  const drawn = useRef(0);
  drawn.current += 1;
  return <CustomText style={{ lineHeight: 44 }}>{`${name}, ${drawn.current}번 그림`}</CustomText>;
});

function Menu({ onDismiss }: { onDismiss: () => void }) {
  const sheet = useRef<SheetHandle>(null);
  const [isAsking, setIsAsking] = useState(false);
  return (
    <GestureSheet ref={sheet} onDismiss={onDismiss}>
      <View style={inset}>
        <Action title="삭제하기" onPress={() => setIsAsking(true)} />
        <Action
          title="다른 화면 열기"
          onPress={() => navigationRef.dispatch(StackActions.push('Toast'))}
        />
      </View>
      {isAsking && (
        <Alert
          alertType="deleteMessage"
          onRequestClose={() => setIsAsking(false)}
          onCallback={(answer) => {
            setIsAsking(false);
            if (answer === 1) sheet.current?.close();
          }}
        />
      )}
    </GestureSheet>
  );
}
