/*
 * Shows and switches the sound setting in `MediaStore`. `VideoPlayer` mutes its video from the
 * same value, so one press affects every player, and being an observer keeps each button's icon in
 * step.
 */
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { useStore } from '@/stores/root';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';

type VolumeButtonProps = {
  size: number;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
};

/** Mutes or unmutes all videos. */
export const VolumeButton = observer(function VolumeButton({
  size,
  style,
  onPress,
}: VolumeButtonProps) {
  const { MediaStore } = useStore();
  const isMuted = MediaStore.videoVolume === 0;
  return (
    <IconButton
      name={isMuted ? 'volumeOff' : 'volume'}
      label={isMuted ? labels.unmute : labels.mute}
      size={size}
      color={colors.$white}
      hasShadow
      acceptsSecondTap
      style={style}
      onPress={() => {
        // A volume between 0 and 1 counts as unmuted: from 0.5 a press sets 0, and the next press
        // sets 1, not 0.5.
        MediaStore.setVideoVolume(isMuted ? 1 : 0);
        onPress?.();
      }}
    />
  );
});
