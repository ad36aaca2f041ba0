/** Browsers offer no video encoder worth using: the file goes up as it is. */
export async function compressVideo(
  uri: string,
  _bitrate: number,
  _signal?: AbortSignal,
): Promise<string> {
  return uri;
}
