import type { StyleProp, ViewStyle } from 'react-native';
import type { Picture } from '@/api/types';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { ProfileThumbnail } from './ProfileThumbnail';

type ProfilePhotoButtonProps = {
  image?: Picture;
  defaultThumbnailSize: number;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** A person's picture, which a press shows large. Without one there is nothing to press. */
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
