import { isPicked, isVideo, type Medium } from '@/foundation/media/medium';
import type { SavableMedia } from './mediaSaver';

export type MediaPage = {
  isVideo: boolean;
  /** The picture, or a video's still; empty if there is none. */
  pictureUrl: string;
  videoUrl: string;
  /** -1 for a video that hasn't been uploaded yet. */
  videoId: number;
};

export function picturePage(uri = ''): MediaPage {
  return { isVideo: false, pictureUrl: uri, videoUrl: '', videoId: -1 };
}

export function mediaPage(medium: Medium): MediaPage {
  if (!isVideo(medium)) return picturePage(isPicked(medium) ? medium.uri : medium.image.url);
  const { pictureUrl, videoUrl, videoId } = isPicked(medium)
    ? { pictureUrl: medium.thumbnail, videoUrl: medium.uri, videoId: undefined }
    : { pictureUrl: medium.image?.url, videoUrl: medium.video?.url, videoId: medium.video?.id };
  return {
    isVideo: true,
    pictureUrl: pictureUrl ?? '',
    videoUrl: videoUrl ?? '',
    videoId: videoId ?? -1,
  };
}

export function savableMedia({ isVideo, pictureUrl, videoUrl }: MediaPage): SavableMedia {
  return { isVideo, url: isVideo ? videoUrl : pictureUrl };
}
