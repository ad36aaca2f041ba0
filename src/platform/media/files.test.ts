import {
  copyFileSync,
  mkdtempSync,
  openSync,
  readFileSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { expect, it, vi } from 'vitest';

vi.mock('expo-file-system', () => {
  class File {
    uri: string;
    constructor(...path: string[]) {
      this.uri = join(...path);
    }
    get extension() {
      return extname(this.uri);
    }
    async copy({ uri }: File) {
      copyFileSync(this.uri, uri);
    }
    open() {
      const file = openSync(this.uri, 'r+');
      return {
        offset: 0,
        writeBytes(bytes: Uint8Array) {
          writeSync(file, bytes, 0, bytes.length, this.offset);
        },
        close: () => undefined,
      };
    }
  }
  return { File, FileMode: {}, Paths: { cache: mkdtempSync(join(tmpdir(), 'copies-')) } };
});

it('clears the given byte ranges in a copy that keeps the file extension', async () => {
  const phone = await vi.importActual<typeof import('./files')>('./files.ts');
  const video = join(mkdtempSync(join(tmpdir(), 'videos-')), 'IMG_1.mp4');
  writeFileSync(video, 'taken at home');
  const copy = await phone.copyWithout(video, [[9, 13]]);
  expect(copy).toMatch(/\.mp4$/);
  expect(readFileSync(copy, 'utf8')).toBe('taken at \0\0\0\0');
  expect(readFileSync(video, 'utf8')).toBe('taken at home');
});
