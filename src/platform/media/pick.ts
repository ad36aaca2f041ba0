import {
  type ImagePickerAsset,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from 'expo-image-picker';
import { Platform } from 'react-native';
import { openPhotoPicker } from './photoPicker';
import type { MediaPick } from './pick.types';
import { videoStill } from './videoStill';

type PickOptions = {
  /** Photos only, or photos and videos. */
  kinds: 'images' | 'media';
  /** How many items the selection may hold in all. */
  limit: number;
  /** Already selected items stay; the system's picker is asked for the rest. */
  selected?: MediaPick[];
};

/**
 * Opens the system's picker and resolves with the whole new selection, or nothing if it was closed.
 * The selection can exceed the limit, which browsers and older Androids ignore. If the limit is
 * reached already the picker doesn't open, since it takes 0 for "no limit".
 */
export async function pickMedia({
  kinds,
  limit,
  selected = [],
}: PickOptions): Promise<MediaPick[] | undefined> {
  const remaining = limit - selected.length;
  if (remaining <= 0) return selected;
  const { assets } = await openPhotoPicker({
    mediaTypes: kinds === 'images' ? ['images'] : ['images', 'videos'],
    allowsMultipleSelection: remaining > 1,
    selectionLimit: remaining,
    orderedSelection: true,
    // The original file, so that nothing is encoded twice and the photo keeps its metadata.
    preferredAssetRepresentationMode: Representation.Current,
  });
  if (!assets) return undefined;

  const chosen = new Set(selected.map((pick) => pick.id));
  const added = assets.map(toPick).filter((pick) => !chosen.has(pick.id));
  const selection = [...selected];
  for (const pick of added) selection.push(await withThumbnail(pick));
  return selection;
}

/** One photo, cropped to a square by the user where the system offers that. */
export async function pickSquarePhoto(): Promise<MediaPick[] | undefined> {
  const { assets } = await openPhotoPicker({
    mediaTypes: ['images'],
    allowsEditing: true,
    aspect: [1, 1],
  });
  return assets?.slice(0, 1).map(toPick);
}

function toPick(asset: ImagePickerAsset): MediaPick {
  const isVideo = asset.type === 'video' || /video/i.test(asset.mimeType ?? '');
  return {
    id: asset.assetId ?? asset.uri,
    uri: asset.uri,
    name: asset.fileName ?? asset.uri.slice(asset.uri.lastIndexOf('/') + 1),
    kind: isVideo ? 'video' : 'image',
    mime: asset.mimeType ?? (isVideo ? 'video/mp4' : 'image/jpeg'),
    size: asset.fileSize ?? 0,
    width: asset.width,
    height: asset.height,
    // Milliseconds on phones, seconds in browsers.
    seconds: (asset.duration ?? 0) / (Platform.OS === 'web' ? 1 : 1000),
  };
}

async function withThumbnail(pick: MediaPick): Promise<MediaPick> {
  if (pick.kind === 'image') return pick;
  return { ...pick, thumbnail: await videoStill(pick.uri).catch(() => undefined) };
}
