import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { Directory, File, Paths } from 'expo-file-system';
import { readForeign } from '../readForeign';
import { pixelCount } from './pixelCount';

/** Of larger pictures, most of which move, the start is enough. */
const MAX_BYTES = 8_000_000;
/** Those of a 16-megapixel camera. Decoders may need 4 bytes for each, however small it is shown. */
const MAX_PIXELS = 17_000_000;
const MAX_FOLDER = 100_000_000;

const copies = new Map<string, File>();
/** Addresses without a picture that can be shown, from which each card would load it again. */
const refused = new Set<string>();
let isTidy = false;

/** The copy that a card has shown before, unless the system has deleted it to free space. */
export function findForeignPicture(address: string): string | undefined {
  const file = copies.get(address);
  return file?.size ? file.uri : undefined;
}

/**
 * Copies a picture from an address that anybody can have posted, if the phone has enough memory to show
 * it: a file of 50 bytes can need a gigabyte. Only the copy is safe, since the address may return another
 * picture the next time.
 */
export async function copyForeignPicture(
  address: string,
  abort: AbortController,
): Promise<string | undefined> {
  const folder = new Directory(Paths.cache, 'foreignPictures');
  if (!isTidy) {
    // Not later, when copies can be on the screen.
    isTidy = true;
    if ((folder.size ?? 0) > MAX_FOLDER) folder.delete();
  }
  if (refused.has(address)) return undefined;
  const file = new File(folder, await digestStringAsync(CryptoDigestAlgorithm.SHA256, address));
  copies.set(address, file);
  if (file.size) return file.uri;
  const picture = await download(address, abort);
  const pixels = pixelCount(picture);
  if (pixels === 0 || pixels > MAX_PIXELS) {
    refused.add(address);
    return undefined;
  }
  file.create({ intermediates: true, overwrite: true });
  try {
    file.write(picture);
  } finally {
    // Without enough space it is cut short, on Android without an error, and would stay so.
    if (file.size !== picture.length) file.delete();
  }
  return file.uri;
}

async function download(address: string, abort: AbortController): Promise<Uint8Array> {
  const picture = new Uint8Array(MAX_BYTES);
  let length = 0;
  await readForeign(address, abort, (part) => {
    picture.set(part.subarray(0, MAX_BYTES - length), length);
    length += part.length;
    return length >= MAX_BYTES;
  });
  return picture.subarray(0, length);
}
