import type { StyleProp, ViewStyle } from 'react-native';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Picture } from '@/records';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { ProfileThumbnail } from './ProfileThumbnail';

type ProfilePhotoButtonProps = {
  image?: Picture;
  defaultThumbnailSize: number;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
};

/**
 * A person's picture, which opens in full size when tapped. Without a picture it isn't a button.
 */
export const ProfilePhotoButton = ({
  image,
  defaultThumbnailSize,
  style,
  onPress,
}: ProfilePhotoButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={labels.photo}
    disabled={!image?.url}
    style={style}
    onPress={onPress}
  >
    <ProfileThumbnail
      uri={getThumbnailUrl(image?.url, 300)}
      defaultThumbnailSize={defaultThumbnailSize}
    />
  </Pressable>
);
