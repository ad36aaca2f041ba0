import { saveToPhotoLibrary } from './photoLibrary';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

/**
 * Most desktop browsers have no share sheet: texts are copied to the clipboard, files downloaded.
 */
export async function shareText(message: string): Promise<ShareAnswer> {
  if (!('share' in navigator)) {
    await (navigator as Navigator).clipboard.writeText(message);
    return 'copied';
  }
  return open({ text: message });
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  const contents = await (await fetch(path)).blob();
  const files = [new File([contents], 'quarel.png', { type: contents.type })];
  if (navigator.canShare?.({ files })) return open({ files });
  await saveToPhotoLibrary(path);
  return 'shared';
}

async function open(data: ShareData): Promise<ShareAnswer> {
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
    throw error;
  }
}
