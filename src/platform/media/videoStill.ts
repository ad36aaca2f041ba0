import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createVideoPlayer, type VideoPlayer, type VideoThumbnail } from 'expo-video';
import { createVideoThumbnail } from 'react-native-compressor';
import { fileAddress } from './files';

const LARGEST = { maxWidth: 2000, maxHeight: 2000 };
/** Milliseconds between two tries. */
const PAUSE = 50;
const MAX_TRIES = 10;

/** An iPhone's player has no frames until a moment after it has accepted the video. */
async function firstFrame(player: VideoPlayer): Promise<VideoThumbnail> {
  for (let count = 0; count < MAX_TRIES; count += 1) {
    const [frame] = await player.generateThumbnailsAsync(0, LARGEST);
    if (frame) return frame;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
  throw new Error('No frame');
}

/** The first frame of a local video as a JPEG file. */
export async function videoStill(uri: string): Promise<string> {
  const player = createVideoPlayer(null);
  try {
    await player.replaceAsync(uri);
    const image = await ImageManipulator.manipulate(await firstFrame(player)).renderAsync();
    return (await image.saveAsync({ format: SaveFormat.JPEG, compress: 1 })).uri;
  } catch {
    // The compressor reads more formats, but its stills are 512 pixels at most.
    return fileAddress((await createVideoThumbnail(uri)).path);
  } finally {
    player.release();
  }
}
