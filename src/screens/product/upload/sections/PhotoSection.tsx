import { memo } from 'react';
import { MAX_LENGTH_PRODUCT_PHOTO } from '@/foundation/config';
import {
  type MediaList,
  picksOf,
  storedCount,
  withCover,
  withoutMedium,
  withPicks,
} from '@/ui/form/media/mediaList';
import { PhotoStrip } from '@/ui/form/media/PhotoStrip';
import { useMediaPicker } from '@/ui/form/media/useMediaPicker';
import type { ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';

type PhotoSectionProps = {
  photos: MediaList;
  isMissing: boolean;
  change: ChangeForm;
  report: ReportInfo;
};

/** The product's photos. Tapping one makes it the cover. */
export const PhotoSection = memo(function PhotoSection({
  photos,
  isMissing,
  change,
  report,
}: PhotoSectionProps) {
  const changePhotos = (part: (photos: MediaList) => MediaList) =>
    change((form) => ({ photos: part(form.photos) }));
  const picker = useMediaPicker({
    kinds: 'images',
    max: MAX_LENGTH_PRODUCT_PHOTO,
    selected: picksOf(photos),
    storedCount: storedCount(photos),
    onPick: (picks) => {
      changePhotos((list) => withPicks(list, picks));
      report('image', picks.length);
    },
  });
  return (
    <>
      <PhotoStrip
        photos={photos}
        max={MAX_LENGTH_PRODUCT_PHOTO}
        isError={isMissing}
        isLoading={picker.isLoading}
        onAdd={picker.pick}
        onPressPhoto={(photo) => changePhotos((list) => withCover(list, photo))}
        onDelete={(photo) => changePhotos((list) => withoutMedium(list, photo))}
      />
      {picker.question}
    </>
  );
});
