import { drawJpeg } from './resize.web';

export async function videoStill(uri: string): Promise<string> {
  const video = document.createElement('video');
  video.muted = true;
  video.preload = 'auto';
  await new Promise((resolve, reject) => {
    video.onloadeddata = resolve;
    video.onerror = () => reject(new Error('Cannot play this video'));
    video.src = uri;
  });
  return URL.createObjectURL(await drawJpeg(video, video.videoWidth, video.videoHeight, 1));
}
