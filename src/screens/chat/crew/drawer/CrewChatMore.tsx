import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import type { ModalContentProps } from '@/ui/modal/modalContents';
import { Backdrop } from '@/ui/window/Backdrop';
import { MovingView } from '@/ui/window/MovingView';
import { useMotion } from '@/ui/window/useMotion';
import { CrewChatMembers } from './CrewChatMembers';
import { CrewChatMenu } from './CrewChatMenu';

/** How much of the chat stays in sight. */
const BESIDE = 60;

/** Comes in from the right over a crew's chat, with all that isn't talk. */
export function CrewChatMore({
  props: { crewChatData },
  onCallback,
  onRequestClose,
}: ModalContentProps<'crewChatMore'>) {
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const [isVisible, setIsVisible] = useState(true);
  const motion = useMotion({
    isVisible,
    duration: 250,
    isLeftToViews: true,
    onHidden: () => onRequestClose(),
  });
  return (
    <>
      <CustomStatusBar barStyle="light-content" backgroundColor={colors.$black} />
      <MovingView {...{ motion, isVisible }} way="fade" style={StyleSheet.absoluteFill}>
        <Backdrop onPress={() => setIsVisible(false)} />
      </MovingView>
      <MovingView
        {...{ motion, isVisible }}
        way="aside"
        style={[styles.panel, { top, width: Math.ceil(width) - BESIDE }]}
      >
        <CrewChatMenu chat={crewChatData} onCallback={onCallback} />
        <CrewChatMembers chat={crewChatData} />
      </MovingView>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', right: 0, bottom: 0, backgroundColor: colors.$white },
});
