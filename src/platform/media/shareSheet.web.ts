import type { ShareAnswer } from './shareSheet.types';

export type { ShareAnswer };

/** Few desktop browsers have a share sheet; there the text goes to the clipboard. */
export async function shareText(message: string): Promise<ShareAnswer> {
  if (!('share' in navigator)) {
    await (navigator as Navigator).clipboard.writeText(message);
    return 'copied';
  }
  return open({ text: message });
}

export async function shareFile(path: string): Promise<ShareAnswer> {
  const contents = await (await fetch(path)).blob();
  const file = new File([contents], 'quarel.png', { type: contents.type });
  return open({ files: [file] });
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
