import { Video } from 'react-native-compressor';
import { fileAddress } from './files';

/** Re-encodes a video as MP4 with `bitrate` in bit/s and returns the new file's address. */
export async function compressVideo(
  uri: string,
  bitrate: number,
  signal?: AbortSignal,
): Promise<string> {
  // The package's "auto" ignores the bit rate and shrinks everything to 640 pixels.
  const options = { compressionMethod: 'manual', bitrate, maxSize: 1920 } as const;
  const getCancellationId = (id: string) =>
    signal?.addEventListener('abort', () => Video.cancelCompression(id));
  return fileAddress(await Video.compress(uri, { ...options, getCancellationId }));
}
