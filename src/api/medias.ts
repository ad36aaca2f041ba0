import { uploadApiClient } from './client';
import { save } from './endpoint';
import * as paths from './paths';
import type { UploadedImage, UploadedMedias, Wrapped } from './types';

export const postImages = save<FormData, Wrapped<{ result: UploadedImage[] }>>(
  'post',
  paths.API_PATH_IMAGES,
  uploadApiClient,
);
export const postVideos = save<FormData, unknown>('post', paths.API_PATH_VIDEOS, uploadApiClient);
export const postMedias = save<FormData, UploadedMedias>(
  'post',
  paths.API_PATH_MEDIAS,
  uploadApiClient,
);
