/*
 * Shows buttons that each open one full-screen window. A single string in the page's state names
 * the open window, so at most one of the windows it controls is visible. The signup guide follows
 * the auth store instead, which is why the page is an observer. The sliding and fading windows can
 * stack further layers: the window mounts a sheet, the sheet mounts an alert, and the open flag of
 * each layer lives in the component that mounts it.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SignupTooltip } from '@/components/user/SignupTooltip';
import { colors } from '@/foundation/colors';
import { CrewChatTooltip } from '@/screens/chat/crew/room/CrewChatTooltip';
import { useStore } from '@/stores/root';
import { Alert } from '@/ui/alert/Alert';
import { FullScreenModal, type FullScreenModalProps } from '@/ui/modal/FullScreenModal';
import { GestureSheet } from '@/ui/sheet/GestureSheet';
import { useToast } from '@/ui/toast/ToastMessage';
import { ForceUpdate } from '../../notices/ForceUpdate';
import { FrontBanner } from '../../notices/FrontBanner';
import { Action, Page, Sample } from '../Page';
import { picture } from '../pictures';

const banner = { id: 1, title: '가을 산행 준비', image: { url: picture(600, 800) } };

export const ModalPage = observer(function ModalPage() {
  const { AuthStore } = useStore();
  const toast = useToast();
  // The empty string equals none of the names below, so it stands for no open window.
  const [shown, setShown] = useState('');
  const close = () => setShown('');
  const back = { text: '닫고 보기', handlePressBtn: close };
  // The toast comes from the page's own hook, called outside the windows, and its button closes
  // whichever window is open above it.
  const tell = () => toast.show('feedPinned', { data: { icon: 'check', button: back } });
  // Yields the two props that tie a window to the shared state. With shown at 'fade',
  // isShown('fade') is visible and isShown('slide') is not. Names are plain strings, so the
  // compiler does not notice one that differs from its setShown call.
  const isShown = (name: string) => ({ isVisible: shown === name, onRequestClose: close });
  return (
    <>
      <Page>
        <Sample title="창 위의 창">
          <Action title="밀려 올라오는 창" onPress={() => setShown('slide')} />
          <Action title="서서히 나타나는 창" onPress={() => setShown('fade')} />
        </Sample>
        <Sample title="정해진 내용">
          <Action title="가입 안내" onPress={() => AuthStore.setOnboarding(true)} />
          <Action title="채팅방 안내" onPress={() => setShown('crewChatTooltip')} />
          <Action title="앞 배너" onPress={() => setShown('frontBanner')} />
          <Action title="꼭 필요한 업데이트" onPress={() => setShown('forceUpdate')} />
        </Sample>
      </Page>
      <Stacked animation="slide" {...isShown('slide')} onToast={tell} />
      <Stacked animation="fade" {...isShown('fade')} onToast={tell} />
      <FullScreenModal isVisible={AuthStore.isOnboarding} animation="none">
        <SignupTooltip />
      </FullScreenModal>
      <FullScreenModal {...isShown('crewChatTooltip')} animation="none">
        <CrewChatTooltip onRequestClose={close} />
      </FullScreenModal>
      <FullScreenModal {...isShown('frontBanner')} animation="fade" hasBackdrop>
        <FrontBanner banner={banner} onRequestClose={close} />
      </FullScreenModal>
      <FullScreenModal {...isShown('forceUpdate')} animation="none" hasBackdrop>
        <ForceUpdate />
      </FullScreenModal>
    </>
  );
});

type StackedProps = Pick<FullScreenModalProps, 'animation' | 'isVisible' | 'onRequestClose'> & {
  /** Shows a toast from the screen below. */
  onToast: () => void;
};

/** A window that opens a sheet, which opens an alert. */
function Stacked({ onToast, ...modal }: StackedProps) {
  // The sheet is mounted only while this is true, so each opening starts a fresh Menu with its
  // question closed.
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  return (
    <FullScreenModal {...modal}>
      <Ground>
        <Action title="시트 열기" onPress={() => setIsSheetOpen(true)} />
        <Action title="아래 화면의 토스트" onPress={onToast} />
        <Action title="창 닫기" onPress={() => modal.onRequestClose?.()} />
      </Ground>
      {isSheetOpen && <Menu onDismiss={() => setIsSheetOpen(false)} />}
    </FullScreenModal>
  );
}

function Ground({ children }: { children: ReactNode }) {
  // The content keeps clear of the status bar by itself: a top inset of 47 gives a paddingTop of
  // 67, which overrides the general padding of 20 on that side.
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, padding: 20, paddingTop: top + 20, backgroundColor: colors.$white }}>
      {children}
    </View>
  );
}

function Menu({ onDismiss }: { onDismiss: () => void }) {
  const [isAsking, setIsAsking] = useState(false);
  // Serves as both the answer and the close callback, so either way only the alert goes and the
  // sheet below it stays open.
  const closeQuestion = () => setIsAsking(false);
  return (
    <GestureSheet onDismiss={onDismiss}>
      <View style={{ paddingHorizontal: 20 }}>
        <CopyAction />
        <Action title="질문" onPress={() => setIsAsking(true)} />
      </View>
      {isAsking && (
        <Alert alertType="logout" onCallback={closeQuestion} onRequestClose={closeQuestion} />
      )}
    </GestureSheet>
  );
}

/** Rendered within the sheet, so that its toast belongs to the sheet. */
function CopyAction() {
  const toast = useToast();
  return <Action title="이 시트의 토스트" onPress={() => toast.show('addressCopied')} />;
}
