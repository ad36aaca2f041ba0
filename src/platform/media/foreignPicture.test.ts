import { expect, it, vi } from 'vitest';

const files = vi.hoisted(() => new Map<string, number>());
const disk = vi.hoisted(() => ({ space: 1_000 }));
vi.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  digestStringAsync: async (_: string, text: string) => text,
}));
vi.mock('expo-file-system', () => {
  class File {
    constructor(
      _folder: unknown,
      readonly uri: string,
    ) {}
    get size() {
      return files.get(this.uri);
    }
    create() {}
    write({ length }: Uint8Array) {
      files.set(this.uri, Math.min(length, disk.space));
    }
    delete() {
      files.delete(this.uri);
    }
  }
  return { File, Directory: class {}, Paths: {} };
});

const { copyForeignPicture, findForeignPicture } =
  await vi.importActual<typeof import('./foreignPicture')>('./foreignPicture.ts');
const square = (side: number) => {
  const sides = side.toString(16).padStart(8, '0').repeat(2);
  return Buffer.from(`89504e470d0a1a0a0000000d49484452${sides}0802000000`, 'hex');
};

it.each([
  ['a picture', 4_000, true],
  ['one with too many pixels', 5_000, false],
])('loads %s only once, without cookies', async (address, side, isShown) => {
  const png = square(side);
  const load = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(png));
  for (let cards = 0; cards < 2; cards += 1) {
    const copy = await copyForeignPicture(address, new AbortController());
    expect(copy).toBe(isShown ? address : undefined);
  }
  expect(load).toHaveBeenCalledOnce();
  expect(load.mock.lastCall?.[1]?.credentials).toBe('omit');
  expect(files.get(address)).toBe(isShown ? png.length : undefined);
});

it('finds a copy until the system deletes it', async () => {
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(square(100)));
  await copyForeignPicture('seen', new AbortController());
  expect(findForeignPicture('seen')).toBe('seen');
  files.delete('seen');
  expect(findForeignPicture('seen')).toBeUndefined();
});

it('keeps no picture that the phone had too little space for', async () => {
  disk.space = 10;
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(square(100)));
  await copyForeignPicture('cut short', new AbortController());
  expect(files.has('cut short')).toBe(false);
});
