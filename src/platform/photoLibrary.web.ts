/** A browser keeps no photo library: the file goes to the downloads. */
export async function saveToPhotoLibrary(path: string): Promise<void> {
  const { type } = await (await fetch(path)).blob();
  const link = document.createElement('a');
  link.href = path;
  link.download = `quarel_${Date.now()}.${type.split('/')[1] || 'jpg'}`;
  link.click();
}
