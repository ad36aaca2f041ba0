import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { openAppSettings } from '@/platform/systemLinks';
import { Question } from '../alert/Question';
import { CustomStatusBar } from '../basic/CustomStatusBar';
import { CustomText } from '../basic/CustomText';
import { IconButton } from '../basic/IconButton';
import { Loader } from '../basic/Loader';
import { labels } from '../basic/labels';
import { FullScreenModal } from '../modal/FullScreenModal';
import { useToast } from '../toast/ToastMessage';
import { BottomSheetDownloadImage } from './BottomSheetDownloadImage';
import { createMediaSaver, type SaveProgress } from './mediaSaver';
import { type MediaPage, savableMedia } from './viewerMedia';

type ViewerWindowProps = ViewerContentProps & {
  onShown?: () => void;
  /** Called after the closing animation. */
  onClosed: () => void;
  /** The screen below has lost the focus. Without this handler the window closes. */
  onScreenBlur?: () => void;
};

type ViewerContentProps = {
  children: ReactNode;
  pages: MediaPage[];
  /** Index of the current page. */
  index: number;
  /** Shows the button that saves the pages. */
  isVisibleDownload: boolean;
  finishedToast: 'imageDownloadComplete' | 'videoDownloadComplete';
};

/** The common part of all full-screen viewers: the window, its buttons, and saving media. */
export function ViewerWindow({ onShown, onClosed, onScreenBlur, ...content }: ViewerWindowProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useScreenBlur(onScreenBlur ?? close);
  return (
    <FullScreenModal
      isVisible={isVisible}
      animation="fade"
      onRequestClose={close}
      onShown={onShown}
      onHidden={onClosed}
    >
      <CustomStatusBar barStyle="light-content" />
      <ViewerContent {...content} isOpen={isVisible} onPressClose={close} />
    </FullScreenModal>
  );
}

function ViewerContent({
  children,
  pages,
  index,
  isVisibleDownload,
  finishedToast,
  isOpen,
  onPressClose,
}: ViewerContentProps & { isOpen: boolean; onPressClose: () => void }) {
  const { top } = useSafeAreaInsets();
  const toast = useToast();
  const [question, setQuestion] = useState<'which' | 'permission'>();
  const [progress, setProgress] = useState<SaveProgress>();
  const [saver] = useState(() =>
    createMediaSaver({
      onProgress: setProgress,
      onRefused: () => setQuestion('permission'),
      onFinished: () => toast.show(finishedToast, { data: { icon: 'check' } }),
    }),
  );
  // Stops saving as soon as the window starts to close.
  useEffect(() => (isOpen ? saver.stop : undefined), [isOpen, saver]);

  const closeQuestion = () => setQuestion(undefined);
  const save = (items: MediaPage[]) => {
    if (isOpen) saver.start(items.map(savableMedia));
  };
  return (
    <View style={styles.window}>
      {children}
      {progress && (
        <View style={styles.busy} pointerEvents="none">
          <Loader />
          {progress.total > 1 && (
            <CustomText style={styles.count}>{`${progress.saved} / ${progress.total}`}</CustomText>
          )}
        </View>
      )}
      <View style={[styles.header, { top }]} pointerEvents="box-none">
        {isVisibleDownload && (
          <HeaderButton
            name="download"
            onPress={() => (pages.length > 1 ? setQuestion('which') : save(pages))}
          />
        )}
        <HeaderButton name="close" onPress={onPressClose} />
      </View>
      {question === 'which' && (
        <BottomSheetDownloadImage
          onCallback={(choice) => save(choice === 0 ? pages : pages.slice(index, index + 1))}
          onDismiss={closeQuestion}
        />
      )}
      {question === 'permission' && (
        <Question
          alertType="permissionDeniedPhoto"
          onYes={openAppSettings}
          onClose={closeQuestion}
        />
      )}
    </View>
  );
}

function HeaderButton({ name, onPress }: { name: 'download' | 'close'; onPress: () => void }) {
  return (
    <View style={styles.plate}>
      <IconButton
        name={name}
        label={labels[name]}
        size={32}
        color={colors.$white}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$black },
  header: { position: 'absolute', right: 12, flexDirection: 'row', gap: 8, paddingTop: 8 },
  plate: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$black_a40,
  },
  busy: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$black_a50,
  },
  count: { position: 'absolute', top: '50%', marginTop: 32, color: colors.$white, fontSize: 14 },
});
