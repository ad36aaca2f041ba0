/*
 * Shows the picked picture, or else the stored one, and lets the user choose another. The pick is
 * handed to the parent and comes back as a prop; only the state of the viewer is kept here.
 * Pressing the picture opens the viewer once there is a pick and the picker before that, while the
 * camera button goes to the picker in both cases.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { MediaPick } from '@/platform/media/pick.types';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';

type ProfilePictureProps = {
  /** Address of the current profile picture. */
  stored?: string;
  /**
   * Takes precedence over the stored picture.
   */
  picked?: MediaPick;
  onPick: (picture: MediaPick) => void;
};

/** The profile picture, with a button that replaces it. */
export function ProfilePicture({ stored, picked, onPick }: ProfilePictureProps) {
  const [isOpen, setIsOpen] = useState(false);
  const picker = useMediaPicker({
    kinds: 'square',
    max: 1,
    // The picker hands over a list. If it is empty, the earlier pick stays.
    onPick: ([picture]) => picture && onPick(picture),
  });
  // A picked picture is shown from its own address, while the stored one goes through
  // getThumbnailUrl. The viewer needs a pick as well as isOpen, as it shows nothing else.
  return (
    <View style={styles.place}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={labels.photo}
        style={styles.picture}
        onPress={() => (picked ? setIsOpen(true) : picker.pick())}
      >
        <ProfileThumbnail
          uri={picked?.uri ?? getThumbnailUrl(stored, 300)}
          defaultThumbnailSize={64}
        />
      </Pressable>
      <View style={styles.badge}>
        <IconButton
          name="camera"
          size={20}
          label={labels.addPhoto}
          isLoading={picker.isLoading}
          onPress={picker.pick}
        />
      </View>
      {isOpen && picked && (
        <ModalImageViewer
          images={[{ uri: picked.uri }]}
          imageIndex={0}
          onRequestClose={() => setIsOpen(false)}
        />
      )}
      {picker.question}
    </View>
  );
}

/**
 * A radius of 44 is half of 88, which with the hidden overflow cuts the picture to a circle. The
 * badge sits outside the clipped element, so it can stick out by 2.
 */
const styles = StyleSheet.create({
  place: { alignSelf: 'center', width: 88, height: 88, marginTop: 8 },
  picture: { width: 88, height: 88, borderRadius: 44, overflow: 'hidden' },
  badge: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
});
