import { useEffect, useRef, useState } from 'react';
import { getSearchesLocations } from '@/api/search';
import { encryptedLocation } from '@/foundation/location';
import { getCurrentGeoLocation } from '@/foundation/position';
import { useEvent } from '@/foundation/useEvent';
import { log } from '@/platform/log';
import { type Coordinates, photoPosition } from '@/platform/media/exif';
import type { MediaPick } from '@/platform/media/pick.types';
import type { Place } from '@/records';
import { resultsOf } from '@/stores/paged';
import { useRequest } from '@/stores/useRequest';
import { type MediaList, mediumKey, picksOf, shownMedia } from '@/ui/form/media/mediaList';

const PLACES_PER_PAGE = 15;

/** Suggested places: where the photos were taken, the cover first, and where the phone is. */
export function usePlaceSuggestions(media: MediaList): Place[] {
  const requests = useRequest('getSearchesLocations');
  const [ofPhoto, setOfPhoto] = useState<Place>();
  const [ofPhone, setOfPhone] = useState<Place>();
  const known = useRef(new Map<string, Promise<Place | undefined>>());

  const find = useEvent(async (key: string, { latitude, longitude }: Coordinates) => {
    const position = encryptedLocation({ latitude, longitude });
    if (!position) return undefined;
    const params = { ...position, page_size: PLACES_PER_PAGE };
    const answer = await requests.run((config) => getSearchesLocations({ ...config, params }), {
      key,
    });
    return resultsOf(answer?.data)[0];
  });

  const findForPhone = useEvent(() =>
    getCurrentGeoLocation(({ coords }) => {
      find('phone', coords).then(setOfPhone, () => undefined);
    }),
  );
  useEffect(() => {
    findForPhone();
  }, []);

  const findFor = async ({ id, uri }: MediaPick) => {
    const position = await photoPosition(uri);
    return position && find(id, position);
  };
  /** Cached, so that each photo is looked up once even if the selection changes. */
  const placeOf = (photo: MediaPick) => {
    const place =
      known.current.get(photo.id) ??
      findFor(photo).catch((error) => {
        log('A photo suggests no place', error);
        known.current.delete(photo.id);
        return undefined;
      });
    known.current.set(photo.id, place);
    return place;
  };
  const photos = picksOf({ items: shownMedia(media) }).filter(({ kind }) => kind === 'image');
  const findForPhotos = useEvent(async (isWanted: () => boolean) => {
    for (const photo of photos) {
      const place = await placeOf(photo);
      if (!isWanted()) return;
      if (place) return setOfPhoto(place);
    }
    setOfPhoto(undefined);
  });
  const shown = photos.map(mediumKey).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each change of the photos
  useEffect(() => {
    let isWanted = true;
    findForPhotos(() => isWanted);
    return () => {
      isWanted = false;
    };
  }, [shown]);

  return [ofPhoto, ofPhone].filter((place) => place !== undefined);
}
