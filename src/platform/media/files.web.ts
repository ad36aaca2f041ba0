import type { FilePart } from './files';

export function fileAddress(path: string): string {
  return path;
}

async function open(uri: string): Promise<Blob> {
  const response = await fetch(uri);
  return response.blob();
}

export async function readFile(uri: string): Promise<Uint8Array<ArrayBuffer>> {
  return new Uint8Array(await (await open(uri)).arrayBuffer());
}

export async function readPart(uri: string, [start, end]: FilePart): Promise<Uint8Array> {
  return new Uint8Array(await (await open(uri)).slice(start, end).arrayBuffer());
}

export async function copyWithout(uri: string, parts: readonly FilePart[]): Promise<string> {
  const contents = new Uint8Array(await (await open(uri)).arrayBuffer());
  for (const [start, end] of parts) contents.fill(0, start, end);
  return URL.createObjectURL(new Blob([contents]));
}

export function removeFiles(uris: string[]): void {
  for (const uri of uris) URL.revokeObjectURL(uri);
}

export async function appendFile(
  form: FormData,
  field: string,
  { uri, name, type }: { uri: string; name: string; type: string },
): Promise<void> {
  const contents = await open(uri);
  if (contents.size === 0) throw new Error(`Cannot read ${name}`);
  form.append(field, new Blob([contents], { type }), name);
}
