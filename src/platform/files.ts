import { File } from 'expo-file-system';

/** Native modules answer with or without the scheme; the rest of the app always has it. */
export function fileAddress(path: string): string {
  return path.includes('://') ? path : `file://${path}`;
}

export async function readFile(uri: string): Promise<Uint8Array<ArrayBuffer>> {
  return new File(uri).bytes();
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
