/** Browsers have no photo library: the file is downloaded. */
export async function saveToPhotoLibrary(path: string, name?: string): Promise<void> {
  const link = document.createElement('a');
  link.href = path;
  link.download = name ?? `quarel_${Date.now()}.${await ending(path)}`;
  link.click();
}

async function ending(path: string): Promise<string> {
  const { type } = await (await fetch(path)).blob();
  return type.split('/')[1] || 'jpg';
}
