/*
 * Shows the description's pictures as tiles, followed by a button that adds more. The list itself
 * lives in the form: the picker is given what is already there, and its picks and each deletion go
 * back through `change`. Stored pictures and fresh picks share one list, but the picker gets them
 * separately, the first as a count and the second as a selection.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MAX_LENGTH_PRODUCT_PHOTO } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { FormLabel } from '@/ui/form/FormRow';
import { AddMediaButton } from '@/ui/form/media/AddMediaButton';
import {
  type MediaList,
  mediumKey,
  picksOf,
  storedCount,
  withoutMedium,
  withPicks,
} from '@/ui/form/media/mediaList';
import { UploadPhotoListItem } from '@/ui/form/media/UploadPhotoListItem';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import type { ChangeForm } from '../productForm';

/** The pictures below a business's description. */
export const ContentImages = memo(function ContentImages({
  images,
  change,
}: {
  images: MediaList;
  change: ChangeForm;
}) {
  const picker = useMediaPicker({
    kinds: 'images',
    max: MAX_LENGTH_PRODUCT_PHOTO,
    selected: picksOf(images),
    storedCount: storedCount(images),
    // The function form makes the reducer apply the picks to the list as it is when they arrive.
    // Using `images` from this render could bring back a picture deleted while the picker was
    // open.
    onPick: (picks) =>
      change(({ contentImages }) => ({ contentImages: withPicks(contentImages, picks) })),
  });
  // Tiles are keyed by medium rather than by index, so deleting one doesn't pass its view on to
  // the next. `picker.question` has to be rendered for anything the picker asks to appear.
  return (
    <View style={styles.section}>
      <FormLabel text={strings.detailed_description_image} />
      <View style={styles.tiles}>
        {images.items.map((image, index) => (
          <UploadPhotoListItem
            key={mediumKey(image)}
            data={image}
            index={index}
            handlePressBtnDelete={(removed) =>
              change(({ contentImages }) => ({
                contentImages: withoutMedium(contentImages, removed),
              }))
            }
          />
        ))}
        <AddMediaButton
          text={strings.image}
          isAlone={images.items.length === 0}
          isLoading={picker.isLoading}
          onPress={picker.pick}
        />
      </View>
      {picker.question}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
