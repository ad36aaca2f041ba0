import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createVideoPlayer } from 'expo-video';
import { createVideoThumbnail } from 'react-native-compressor';
import { fileAddress } from './files';

/** The first frame of a local video as a JPEG file. */
export async function videoStill(uri: string): Promise<string> {
  const player = createVideoPlayer(null);
  try {
    await player.replaceAsync(uri);
    const [frame] = await player.generateThumbnailsAsync(0, { maxWidth: 2000, maxHeight: 2000 });
    if (!frame) throw new Error('No frame');
    const image = await ImageManipulator.manipulate(frame).renderAsync();
    return (await image.saveAsync({ format: SaveFormat.JPEG, compress: 1 })).uri;
  } catch {
    // The compressor reads more formats, but its stills are 512 pixels at most.
    return fileAddress((await createVideoThumbnail(uri)).path);
  } finally {
    player.release();
  }
}
