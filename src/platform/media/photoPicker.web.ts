import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';

/**
 * Browsers let any file be chosen. One that is neither photo nor video makes the picker fail for all
 * that were chosen with it, so it counts as a photo: as one that can't be opened, most likely.
 */
export function openPhotoPicker(options: ImagePickerOptions) {
  document.addEventListener('change', nameKinds, true);
  return launchImageLibraryAsync(options);
}

function nameKinds({ target }: Event) {
  if (!(target instanceof HTMLInputElement) || !target.files) return;
  const named = new DataTransfer();
  for (const file of target.files) {
    const isKnown = /^(image|video)\//.test(file.type);
    named.items.add(isKnown ? file : new File([file], file.name, { type: 'image/jpeg' }));
  }
  target.files = named.files;
}
