import type { Media } from '@/api/types';
import type { MediaPick } from '@/platform/media/pick.types';
import type { SavableMedia } from './mediaSaver';

/** Uploaded media, or what was just picked on the phone and not sent yet. */
export type ViewerMedia = Media | MediaPick;

export type MediaPage = {
  isVideo: boolean;
  /** The picture itself, or a video's still; empty where there is none. */
  pictureUrl: string;
  videoUrl: string;
  /** -1 for a video that the service does not know yet. */
  videoId: number;
};

export function picturePage(uri = ''): MediaPage {
  return { isVideo: false, pictureUrl: uri, videoUrl: '', videoId: -1 };
}

export function mediaPage(item: ViewerMedia): MediaPage {
  const isPicked = 'kind' in item;
  if (!(isPicked ? item.kind === 'video' : item.media_type === 1)) {
    return picturePage(isPicked ? item.uri : item.image.url);
  }
  return {
    isVideo: true,
    pictureUrl: (isPicked ? item.thumbnail : item.image?.url) ?? '',
    videoUrl: (isPicked ? item.uri : item.video?.url) ?? '',
    videoId: (isPicked ? undefined : item.video?.id) ?? -1,
  };
}

export function savableMedia({ isVideo, pictureUrl, videoUrl }: MediaPage): SavableMedia {
  return { isVideo, url: isVideo ? videoUrl : pictureUrl };
}
