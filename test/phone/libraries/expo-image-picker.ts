// Photos and videos are chosen in the browser's file dialog, which journeys fill in.
import { saveFile } from '../files';
import type { NativeLibrary } from '../library';
import { photoPermission, toExpo } from '../permissions';
import { inSheet } from '../react-native/presentation';
import { system } from '../settings';

async function sizeOf(file: File) {
  const address = URL.createObjectURL(file);
  try {
    if (!file.type.startsWith('video')) {
      const { width, height } = await createImageBitmap(file);
      return { width, height, duration: null };
    }
    const video = document.createElement('video');
    video.src = address;
    await new Promise((resolve, reject) => {
      video.onloadedmetadata = resolve;
      video.onerror = reject;
    });
    const { videoWidth, videoHeight, duration } = video;
    return { width: videoWidth, height: videoHeight, duration: duration * 1000 };
  } catch {
    return { width: 0, height: 0, duration: null };
  } finally {
    URL.revokeObjectURL(address);
  }
}

async function chooseFiles(isMultiple: boolean, kinds: string[]): Promise<File[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = isMultiple;
  input.accept = kinds.map((kind) => (kind === 'videos' ? 'video/*' : 'image/*')).join();
  input.hidden = true;
  document.body.append(input);
  const files = await new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });
  input.remove();
  return files;
}

type Options = {
  allowsMultipleSelection?: boolean;
  selectionLimit?: number;
  mediaTypes: string[];
};

/**
 * iPhones close the picker at once, and answer when they have downloaded what is only in iCloud
 * (`didFinishPicking` in ImagePickerHandler.swift). Here those are the files whose names begin with
 * "iCloud", and journeys send the event.
 */
async function download(files: File[]): Promise<void> {
  if (!files.some(({ name }) => name.startsWith('iCloud'))) return;
  await new Promise((resolve) => addEventListener('downloaded', resolve, { once: true }));
}

async function pick({ allowsMultipleSelection = false, selectionLimit, mediaTypes }: Options) {
  const chosen = await inSheet(() => chooseFiles(allowsMultipleSelection, mediaTypes), []);
  // Neither system lets anybody choose more.
  const files = chosen.slice(0, selectionLimit);
  if (files.length === 0) return { canceled: true, assets: null };
  await download(files);
  const assets = files.map(async (file) => {
    const extension = file.name.slice(file.name.lastIndexOf('.') + 1);
    return {
      uri: await saveFile(file, extension),
      // Android's photo picker tells none (`getMediaStoreAssetId` in ImagePickerUtils.kt).
      assetId: system === 'ios' ? `${file.name} ${file.size}` : null,
      fileName: file.name,
      fileSize: file.size,
      mimeType: file.type,
      type: file.type.startsWith('video') ? 'video' : 'image',
      ...(await sizeOf(file)),
    };
  });
  return { canceled: false, assets: await Promise.all(assets) };
}

export const imagePicker: NativeLibrary = {
  expoModules: {
    ExponentImagePicker: {
      launchImageLibraryAsync: pick,
      requestMediaLibraryPermissionsAsync: async () => ({
        ...toExpo(photoPermission()),
        accessPrivileges: 'all',
      }),
    },
  },
};
