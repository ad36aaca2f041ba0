import { type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';

/**
 * Browsers let users choose any file, and the picker rejects the whole selection if one is neither
 * photo nor video. Such a file is passed on as a photo, and fails by itself when it is opened.
 */
export function openPhotoPicker(options?: ImagePickerOptions) {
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
