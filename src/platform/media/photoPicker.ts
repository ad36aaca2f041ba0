import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { inSystemSheet } from '../window/systemSheet';

export const openPhotoPicker = (options?: ImagePickerOptions) =>
  inSystemSheet(launchImageLibraryAsync(options));
