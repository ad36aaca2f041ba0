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
  /** At least 1, since the picker takes 0 for "no limit". */
  limit: number;
};

/**
 * Opens the system's picker and resolves with the picked items, or nothing if it was closed. In
 * browsers they can exceed the limit. Large videos and those in iCloud take long, while the user can
 * go on.
 */
export async function pickMedia({ kinds, limit }: PickOptions): Promise<MediaPick[] | undefined> {
  const { assets } = await openPhotoPicker({
    mediaTypes: kinds === 'images' ? ['images'] : ['images', 'videos'],
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
    orderedSelection: true,
    // The original file, so that nothing is encoded twice and the photo keeps its metadata.
    preferredAssetRepresentationMode: Representation.Current,
    // Otherwise iOS refuses the whole selection if one of its videos is only in iCloud.
    shouldDownloadFromNetwork: true,
  });
  if (!assets) return undefined;

  const picks = [];
  for (const asset of assets) picks.push(await withThumbnail(toPick(asset)));
  return picks;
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

/** Only iPhones tell an item's id. Elsewhere each pick of it is a new file with the same name. */
function idOf({ assetId, fileName, fileSize, width, height, uri }: ImagePickerAsset): string {
  return assetId ?? (fileName ? [fileName, fileSize, width, height].join() : uri);
}

function toPick(asset: ImagePickerAsset): MediaPick {
  const isVideo = asset.type === 'video' || /video/i.test(asset.mimeType ?? '');
  return {
    id: idOf(asset),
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
