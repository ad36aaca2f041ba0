// The phone's files, in memory.
type Stored = { bytes: Uint8Array<ArrayBuffer>; type: string; address?: string };
const files = new Map<string, Stored>();
const cache = 'file:///phone/cache/';
let lastFile = 0;

const types: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  mp4: 'video/mp4',
  gif: 'image/gif',
};
const typeOf = (uri: string) => types[uri.slice(uri.lastIndexOf('.') + 1).toLowerCase()] ?? '';

export const findFile = (uri: string) => files.get(uri);
export const deleteFile = (uri: string) => files.delete(uri);
export function writeFile(uri: string, bytes: Uint8Array<ArrayBuffer>, type = typeOf(uri)): string {
  files.set(uri, { bytes, type });
  return uri;
}
/** Puts it into a new file, and returns the file's address. */
export async function saveFile(content: Blob, extension: string): Promise<string> {
  lastFile += 1;
  const uri = `${cache}file-${lastFile}.${extension}`;
  return writeFile(uri, new Uint8Array(await content.arrayBuffer()), content.type);
}
/** The address under which the page finds a file. */
export function webAddress(uri: string): string {
  const file = files.get(uri);
  if (!file) return uri;
  file.address ??= URL.createObjectURL(new Blob([file.bytes], { type: file.type }));
  return file.address;
}
export async function readBlob(uri: string): Promise<Blob> {
  const file = files.get(uri);
  if (file) return new Blob([file.bytes], { type: file.type });
  if (uri.startsWith('file:')) throw new Error(`No file ${uri}`);
  return (await fetch(uri)).blob();
}
