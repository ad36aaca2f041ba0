import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import type { Medium } from '@/foundation/media/medium';
import { CustomText } from '../../basic/CustomText';
import { Icon } from '../../basic/Icon';
import { LoadingIcon } from '../../basic/LoadingIcon';
import { labels } from '../../basic/labels';
import { Pressable } from '../../basic/Pressable';
import { typeScale } from '../../basic/typeScale';
import { MediaRow } from './MediaRow';
import type { MediaList } from './mediaList';
import { UploadPhotoListItem } from './UploadPhotoListItem';

type PhotoStripProps = {
  photos: MediaList;
  max: number;
  /** At least one photo is required. */
  isError?: boolean;
  /** Picked photos are still loading. */
  isLoading: boolean;
  onAdd: () => void;
  onPressPhoto: (photo: Medium) => void;
  onDelete: (photo: Medium) => void;
};

/** A form's photos, cover first, with a button that adds more. */
export function PhotoStrip({
  photos,
  max,
  isError = false,
  isLoading,
  onAdd,
  onPressPhoto,
  onDelete,
}: PhotoStripProps) {
  const count = photos.items.length;
  const PickIcon = isLoading ? LoadingIcon : Icon;
  const name = `${labels.addPhoto} ${count}/${max}`;
  return (
    <MediaRow
      media={photos}
      before={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isError ? labels.missing(name) : name}
          style={[styles.add, isError && { borderColor: colors.$sunrise_red100 }]}
          onPress={onAdd}
        >
          <PickIcon name="camera" size={28} color={colors.$gray60} />
          <CustomText fontWeight="medium" style={styles.count}>
            <CustomText style={count > 0 && { color: colors.$sunrise_orange_60 }}>
              {count}
            </CustomText>
            /{max}
          </CustomText>
        </Pressable>
      }
      renderTile={(photo, index) => (
        <UploadPhotoListItem
          data={photo}
          index={index}
          isFirstImage={index === 0}
          handlePressBtnThumbnail={onPressPhoto}
          handlePressBtnDelete={onDelete}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  add: {
    width: 80,
    height: 80,
    gap: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.$gray30,
  },
  count: { ...typeScale.detail, color: colors.$gray60 },
});
