/** A photo or video picked on the phone: one shape, whatever the system's picker returns. */
export type MediaPick = {
  /** The same item has the same id when it is picked again, where the system tells. */
  id: string;
  /** Address of the local file: shows, plays and uploads. */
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
