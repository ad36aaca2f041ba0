/*
 * Puts the menu and the member list into a panel at the right edge of a full-screen modal, over a
 * backdrop. A tap on the backdrop only sets `isVisible` to false; the parent hears of it through
 * `onHidden`, after the motion, and can then unmount the drawer. Leaving the screen or a close
 * request from the modal calls `onRequestClose` directly, without that motion.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { Backdrop } from '@/ui/window/Backdrop';
import { MovingView } from '@/ui/window/MovingView';
import { useMotion } from '@/ui/window/useMotion';
import { CrewChatMembers } from './CrewChatMembers';
import { CrewChatMenu, type CrewChatMenuProps } from './CrewChatMenu';

/** Width of the chat that stays visible. */
const BESIDE = 60;

type CrewChatMoreProps = CrewChatMenuProps & { onRequestClose: () => void };

/** A drawer from the right with the chat's members, menu and settings. */
export function CrewChatMore(props: CrewChatMoreProps) {
  const { onRequestClose } = props;
  useScreenBlur(onRequestClose);
  // The modal has no animation of its own, because Drawer moves its backdrop and panel itself.
  return (
    <FullScreenModal isVisible animation="none" onRequestClose={onRequestClose}>
      <Drawer {...props} />
    </FullScreenModal>
  );
}

function Drawer({ onRequestClose, ...menu }: CrewChatMoreProps) {
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const [isVisible, setIsVisible] = useState(true);
  // One motion drives both moving views, so the backdrop's fade and the panel's slide keep the
  // same pace.
  const motion = useMotion({
    isVisible,
    duration: 250,
    isLeftToViews: true,
    onHidden: onRequestClose,
  });
  // The width is rounded up before `BESIDE` is taken off: a window of 411.4 gives 412 - 60 = 352.
  return (
    <>
      <CustomStatusBar barStyle="light-content" />
      <MovingView {...{ motion, isVisible }} way="fade" style={StyleSheet.absoluteFill}>
        <Backdrop onPress={() => setIsVisible(false)} />
      </MovingView>
      <MovingView
        {...{ motion, isVisible }}
        way="aside"
        style={[styles.panel, { top, width: Math.ceil(width) - BESIDE }]}
      >
        <CrewChatMenu {...menu} />
        <CrewChatMembers chat={menu.chat} />
      </MovingView>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', right: 0, bottom: 0, backgroundColor: colors.$white },
});
