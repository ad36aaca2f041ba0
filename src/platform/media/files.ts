import { File, FileMode, Paths } from 'expo-file-system';

/** A byte range; `end` is exclusive. */
export type FilePart = [start: number, end: number];

/** Adds the "file://" that some native modules leave out. */
export function fileAddress(path: string): string {
  return path.includes('://') ? path : `file://${path}`;
}

export async function readFile(uri: string): Promise<Uint8Array<ArrayBuffer>> {
  return new File(uri).bytes();
}

/**
 * Reads part of a file that may be too large for memory. At the file's end the result is shorter,
 * or empty.
 */
export async function readPart(uri: string, [start, end]: FilePart): Promise<Uint8Array> {
  const file = new File(uri);
  const length = Math.min(end, file.size) - start;
  if (length <= 0) return new Uint8Array();
  const handle = file.open(FileMode.ReadOnly);
  try {
    handle.offset = start;
    return handle.readBytes(length);
  } finally {
    handle.close();
  }
}

/** Copies a file with these byte ranges set to zero. */
export async function copyWithout(uri: string, parts: readonly FilePart[]): Promise<string> {
  const file = new File(uri);
  // iOS plays no video without a file extension.
  const name = `copy_${Date.now()}_${Math.random().toString(36).slice(2)}${file.extension}`;
  const copy = new File(Paths.cache, name);
  await file.copy(copy);
  const handle = copy.open(FileMode.ReadWrite);
  try {
    for (const [start, end] of parts) {
      handle.offset = start;
      handle.writeBytes(new Uint8Array(end - start));
    }
  } finally {
    handle.close();
  }
  return copy.uri;
}

/** Removes working copies such as compressed videos. Missing files are ignored. */
export function removeFiles(uris: string[]): void {
  for (const uri of uris) {
    const file = new File(uri);
    if (file.exists) file.delete();
  }
}

/** Adds a file to a form. The form reads it only when sent, so a missing file is reported here. */
export async function appendFile(
  form: FormData,
  field: string,
  part: { uri: string; name: string; type: string },
): Promise<void> {
  const file = new File(part.uri);
  if (!file.exists || file.size === 0) throw new Error(`Cannot read ${part.name}`);
  // React Native expects the file's address where browsers expect its content.
  form.append(field, part as unknown as Blob);
}
