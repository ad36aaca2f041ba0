import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ModalMediaViewer } from '@/components/post/ModalMediaViewer';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_MESSAGE_PHOTO, MAX_LENGTH_PRODUCT_PHOTO } from '@/foundation/config';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { LoadingIcon } from '@/ui/basic/LoadingIcon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import {
  type MediaList,
  mediumKey,
  picksOf,
  withoutMedium,
  withPicks,
} from '@/ui/form/media/mediaList';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import { MessageSelectedMediaListItem } from '@/ui/writing/MessageSelectedMediaListItem';

type ReviewMediaStripProps = {
  medias: MediaList;
  /** Without it the media are read-only. */
  onChange?: (change: (medias: MediaList) => MediaList) => void;
};

/** The photos and videos of a review, with a button that adds more. */
export function ReviewMediaStrip({ medias, onChange }: ReviewMediaStripProps) {
  const { items } = medias;
  const [opened, setOpened] = useState<number>();
  const picker = useMediaPicker({
    kinds: 'media',
    max: MAX_LENGTH_MESSAGE_PHOTO,
    selected: picksOf(medias),
    onPick: (picks) => onChange?.((last) => withPicks(last, picks)),
  });
  const PickIcon = picker.isLoading ? LoadingIcon : Icon;
  const count = `${items.length}/${MAX_LENGTH_PRODUCT_PHOTO}`;
  return (
    <>
      <SideScroll scrollEnabled={items.length > 0} contentContainerStyle={styles.strip}>
        {onChange && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${labels.attach} ${count}`}
            style={styles.add}
            onPress={picker.pick}
          >
            <PickIcon name="photo" size={24} color={colors.$gray60} />
            <CustomText style={styles.count}>
              <CustomText
                style={{ color: items.length > 0 ? colors.$sunrise_orange_60 : colors.$gray60 }}
              >
                {items.length}
              </CustomText>
              /{MAX_LENGTH_PRODUCT_PHOTO}
            </CustomText>
          </Pressable>
        )}
        {items.map((medium, index) => (
          <MessageSelectedMediaListItem
            key={mediumKey(medium)}
            data={medium}
            index={index}
            handlePressBtnThumbnail={() => setOpened(index)}
            handlePressBtnDelete={
              onChange && (() => onChange((last) => withoutMedium(last, medium)))
            }
          />
        ))}
      </SideScroll>
      {opened !== undefined && (
        <ModalMediaViewer
          mediaList={[...items]}
          mediaIndex={opened}
          onRequestClose={() => setOpened(undefined)}
        />
      )}
      {picker.question}
    </>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 12, paddingVertical: 8, paddingHorizontal: 20 },
  add: {
    width: 62,
    height: 62,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.$gray30,
  },
  count: { ...typeScale.detail, color: colors.$gray60 },
});
