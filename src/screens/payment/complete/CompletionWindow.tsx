import { useIsFocused, useNavigation, usePreventRemove } from '@react-navigation/native';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { ScrollView } from '@/ui/basic/ScrollView';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { PageFoot } from '@/ui/page/PageFoot';

/** The checkout and the step before it. */
export const PURCHASE_SCREENS = 2;

/** Closes the window, and navigates after it has closed. */
type CloseAnd = (go: () => void) => void;

type CompletionWindowProps = {
  body: (closeAnd: CloseAnd) => ReactNode;
  foot: (closeAnd: CloseAnd) => ReactNode;
};

/**
 * The final window of a purchase, above the checkout. Closing it also leaves the purchase's
 * screens. While another page is open above, it stays hidden.
 */
export function CompletionWindow({ body, foot }: CompletionWindowProps) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const leaveThis = useLeaveThis();
  const [isOpen, setIsOpen] = useState(true);
  const leavePurchase = useRef(() => leaveThis(PURCHASE_SCREENS));
  // The window has to be read first: links to other pages open above it, one to a tab opens after it has
  // been closed.
  useUnsavedInput(isFocused);
  usePreventRemove(isOpen && isFocused, ({ data }) => {
    leavePurchase.current = () => navigation.dispatch(data.action);
  });
  const next = useRef<() => void>(undefined);
  const closeAnd: CloseAnd = (go) => {
    next.current ??= go;
    setIsOpen(false);
  };
  const close = () => closeAnd(() => leavePurchase.current());
  return (
    <FullScreenModal
      isVisible={isOpen && isFocused}
      onRequestClose={close}
      onHidden={() => next.current?.()}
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
