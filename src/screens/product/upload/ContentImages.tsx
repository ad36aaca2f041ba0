/*
 * Shows the content images as removable tiles, followed by a button that adds more. The component
 * keeps no list of its own: picks and removals go through `change` as functions that work on the
 * form's `contentImages`, and the result comes back as `images`. The picker gets the stored count
 * for its limit and the earlier picks on opening, and its question is rendered below the tiles.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { Icon } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { FormLabel } from '@/components/form/FormRow';
import {
  type MediaList,
  mediumKey,
  picksOf,
  storedCount,
  withoutMedium,
  withPicks,
} from '@/components/form/mediaList';
import { UploadPhotoListItem } from '@/components/form/UploadPhotoListItem';
import { useMediaPicker } from '@/components/form/useMediaPicker';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_PRODUCT_PHOTO } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { ChangeForm } from './productForm';

/** The pictures that a business shows below its description. */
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
    storedCount: storedCount(images),
    // The update starts from the list it is handed, not from the `images` of this render. Picking
    // takes a while, and a captured list could bring back a tile that was removed in the meantime.
    onPick: (picks) =>
      change(({ contentImages }) => ({ contentImages: withPicks(contentImages, picks) })),
  });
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
        <Pressable
          accessibilityRole="button"
          style={[styles.add, images.items.length === 0 && styles.alone]}
          onPress={() => picker.pick(picksOf(images))}
        >
          <Icon name="plus" size={20} color={colors.$gray60} />
          <CustomText style={styles.addText}>{strings.image}</CustomText>
        </Pressable>
      </View>
      {picker.question}
    </View>
  );
});

/**
 * `alone` follows `add` in the button's style array and so overrides its size: without images the
 * button is a full-width bar at least 52 high, otherwise a tile 80 wide.
 */
const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  add: {
    width: 80,
    minHeight: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.$gray80_dark,
  },
  alone: { width: '100%', minHeight: 52, flexDirection: 'row', gap: 4, borderRadius: 8 },
  addText: { ...typeScale.card, color: colors.$gray60 },
});
