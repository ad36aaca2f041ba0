import type { Picture } from './common';

/** 0 photo, 1 video. */
export type MediaType = 0 | 1;

/** A photo or video of a post, comment, review or message; a video's `image` is its still. */
export type Media = {
  id?: number;
  media_type: MediaType;
  image: Picture;
  video?: Picture;
};

/** References uploaded media in the body of a create or edit request. */
export type MediaReference = {
  media_type: MediaType;
  image?: { id: number };
  video?: { id: number };
};

/** Both uploads respond with the ids in the order of the files sent. */
export type UploadedImage = { image_id: number };
export type UploadedMedias = { images: { id: number }[]; videos: { id: number }[] };
