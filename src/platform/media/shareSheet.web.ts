import { saveToPhotoLibrary } from './photoLibrary';
import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

/** Few desktop browsers have a share sheet; there a text goes to the clipboard, and a file is kept. */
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
