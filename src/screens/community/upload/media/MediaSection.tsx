import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { playableVideo, STRIP_HEIGHT, tileBox } from '@/components/post/mediaBox';
import { useStripOffset } from '@/components/post/useStripOffset';
import { MAX_LENGTH_PRODUCT_PHOTO } from '@/foundation/config';
import { isPicked, type Medium } from '@/foundation/media/medium';
import { strings } from '@/foundation/strings';
import { Notice } from '@/ui/alert/Question';
import { AddMediaButton } from '@/ui/form/media/AddMediaButton';
import { MEDIA_GAP, MEDIA_MARGIN, MediaRow } from '@/ui/form/media/MediaRow';
import {
  type MediaList,
  picksOf,
  shownMedia,
  storedCount,
  withCover,
  withoutMedium,
  withPicks,
} from '@/ui/form/media/mediaList';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import type { ChangeForm } from '../postForm';
import { UploadFeedMediaListItem } from './UploadFeedMediaListItem';

type MediaSectionProps = { media: MediaList; isSending: boolean; change: ChangeForm };

/**
 * The post's photos and videos. Tapping one makes it the cover; the first fully visible video
 * plays.
 */
export const MediaSection = memo(function MediaSection({
  media,
  isSending,
  change,
}: MediaSectionProps) {
  const [isPicking, setIsPicking] = useState(false);
  const [hasRefused, setHasRefused] = useState(false);
  const { width } = useWindowDimensions();
  const { offset, onScroll } = useStripOffset(width);
  const changeMedia = (part: (list: MediaList) => MediaList) =>
    change((form) => ({ media: part(form.media) }));
  const picker = useMediaPicker({
    kinds: 'media',
    max: MAX_LENGTH_PRODUCT_PHOTO,
    selected: picksOf(media),
    storedCount: storedCount(media),
    onPick: (picks) => changeMedia((list) => withPicks(list, picks)),
  });
  const pick = async () => {
    setIsPicking(true);
    await picker.pick();
    setIsPicking(false);
  };
  const refuse = (video: Medium) => {
    // A stored video may have failed only because of the network.
    if (!isPicked(video)) return;
    changeMedia((list) => withoutMedium(list, video));
    setHasRefused(true);
  };

  const shown = shownMedia(media);
  const boxes = shown.map((medium) => tileBox(medium));
  const place = { offset, width, margin: MEDIA_MARGIN, gap: MEDIA_GAP };
  const playing = isSending || isPicking ? -1 : playableVideo(shown, boxes, place);
  const isEmpty = shown.length === 0;
  const add = (
    <AddMediaButton
      icon="camera"
      text={strings.photo_video}
      isAlone={isEmpty}
      isLoading={picker.isLoading}
      height={isEmpty ? undefined : STRIP_HEIGHT}
      onPress={pick}
    />
  );
  return (
    // A touch shows that the picker has closed, although it may answer late, or never.
    <View style={styles.section} onTouchStart={() => setIsPicking(false)}>
      {isEmpty ? (
        <View style={styles.alone}>{add}</View>
      ) : (
        <MediaRow
          media={media}
          after={add}
          onScroll={onScroll}
          renderTile={(medium, index) => (
            <UploadFeedMediaListItem
              data={medium}
              index={index}
              isFirstImage={index === 0}
              isViewable={index === playing}
              onVideoError={refuse}
              handlePressBtnThumbnail={(cover) => changeMedia((list) => withCover(list, cover))}
              handlePressBtnDelete={(removed) =>
                changeMedia((list) => withoutMedium(list, removed))
              }
            />
          )}
        />
      )}
      {picker.question}
      {hasRefused && <Notice alertType="notSupportVideo" onClose={() => setHasRefused(false)} />}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { paddingVertical: 16 },
  alone: { marginHorizontal: MEDIA_MARGIN },
});
