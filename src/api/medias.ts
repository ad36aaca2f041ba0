import type { UploadedImage, UploadedMedias, Wrapped } from '@/records';
import { uploadApiClient } from './client';
import { sendForm } from './endpoint';
import * as paths from './paths';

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
