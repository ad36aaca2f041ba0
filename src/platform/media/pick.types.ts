/** A picked photo or video, in one shape for all systems. */
export type MediaPick = {
  /** Stays the same when the item is picked again. */
  id: string;
  /** Local file address, for display, playback and upload. */
  uri: string;
  name: string;
  kind: 'image' | 'video';
  mime: string;
  /** Bytes. */
  size: number;
  width: number;
  height: number;
  /** Length of a video; 0 for a photo. */
  seconds: number;
  /** A video's first frame, where one could be made. */
  thumbnail?: string;
};
