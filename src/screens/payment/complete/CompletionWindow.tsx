import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { leave } from '@/navigation/moves';
import { useYielding } from '@/navigation/staying';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { PageFoot } from '@/ui/page/PageFoot';

/** The checkout and the step before it. */
export const PURCHASE_SCREENS = 2;

/** Closes the window, and goes on only when it has gone. */
type CloseAnd = (go: () => void) => void;

type CompletionWindowProps = {
  body: (closeAnd: CloseAnd) => ReactNode;
  foot: (closeAnd: CloseAnd) => ReactNode;
  /** The window has gone, and the purchase stays open. Whoever opened it removes it then. */
  onRequestClose: () => void;
};

/** Lies over the checkout when all is done. Closing it leaves the purchase. */
export function CompletionWindow({ body, foot, onRequestClose }: CompletionWindowProps) {
  const [isVisible, setIsVisible] = useState(true);
  const next = useRef<() => void>(undefined);
  const closeAnd: CloseAnd = (go) => {
    next.current ??= go;
    setIsVisible(false);
  };
  const close = () => closeAnd(() => leave(PURCHASE_SCREENS));
  useScreenBlur(() => setIsVisible(false));
  useYielding(close);
  return (
    <FullScreenModal
      isVisible={isVisible}
      onRequestClose={close}
      onHidden={() => (next.current ?? onRequestClose)()}
    >
      <Page foot={foot(closeAnd)} onClose={close}>
        {body(closeAnd)}
      </Page>
    </FullScreenModal>
  );
}

type PageProps = { children: ReactNode; foot: ReactNode; onClose: () => void };

function Page({ children, foot, onClose }: PageProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.bar}>
        <IconButton name="close" size={32} label={labels.close} onPress={onClose} />
      </View>
      <ScrollView contentContainerStyle={styles.body}>{children}</ScrollView>
      <PageFoot>{foot}</PageFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.$white },
  bar: { height: 44, alignItems: 'flex-end', justifyContent: 'center', paddingHorizontal: 12 },
  body: { paddingHorizontal: 20, paddingBottom: 20 },
});
