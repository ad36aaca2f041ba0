/** Browsers have no usable video encoder: the file is uploaded unchanged. */
export async function compressVideo(
  uri: string,
  _bitrate: number,
  _signal?: AbortSignal,
): Promise<string> {
  return uri;
}
