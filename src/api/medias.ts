import { uploadApiClient } from './client';
import { sendForm } from './endpoint';
import * as paths from './paths';
import type { UploadedImage, UploadedMedias, Wrapped } from './types';

export const postImages = sendForm<FormData, Wrapped<{ result: UploadedImage[] }>>(
  'post',
  paths.API_PATH_IMAGES,
  uploadApiClient,
);
export const postVideos = sendForm<FormData, unknown>(
  'post',
  paths.API_PATH_VIDEOS,
  uploadApiClient,
);
export const postMedias = sendForm<FormData, UploadedMedias>(
  'post',
  paths.API_PATH_MEDIAS,
  uploadApiClient,
);
