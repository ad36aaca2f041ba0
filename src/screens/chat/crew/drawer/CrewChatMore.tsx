import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomStatusBar } from '@/components/basic/CustomStatusBar';
import type { ModalContentProps } from '@/components/modal/modalContents';
import { Backdrop } from '@/components/window/Backdrop';
import { MovingView } from '@/components/window/MovingView';
import { useMotion } from '@/components/window/useMotion';
import { colors } from '@/foundation/colors';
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
