import { File, FileMode, Paths } from 'expo-file-system';

/** From a first byte up to another, which is no more part of it. */
export type FilePart = [start: number, end: number];

/** Native modules answer with or without the scheme; the rest of the app always has it. */
export function fileAddress(path: string): string {
  return path.includes('://') ? path : `file://${path}`;
}

export async function readFile(uri: string): Promise<Uint8Array<ArrayBuffer>> {
  return new File(uri).bytes();
}

/** For a file that may be too large for the memory. At its end there is less, or nothing. */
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

/** The address of a copy with zeros in place of these parts. */
export async function copyWithout(uri: string, parts: readonly FilePart[]): Promise<string> {
  const file = new File(uri);
  // iPhones play no video whose name doesn't say what it is.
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

/** Removes working copies, such as compressed videos. A file that is gone already is no fault. */
export function removeFiles(uris: string[]): void {
  for (const uri of uris) {
    const file = new File(uri);
    if (file.exists) file.delete();
  }
}

/** Puts a file into a form. It is only read when the form is sent, so its absence is told here. */
export async function appendFile(
  form: FormData,
  field: string,
  part: { uri: string; name: string; type: string },
): Promise<void> {
  const file = new File(part.uri);
  if (!file.exists || file.size === 0) throw new Error(`Cannot read ${part.name}`);
  // React Native takes the address where a browser takes the contents.
  form.append(field, part as unknown as Blob);
}
