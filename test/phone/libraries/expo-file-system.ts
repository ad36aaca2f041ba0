// Files of the phone.
import { toApp } from '../engine';
import { deleteFile, findFile, writeFile } from '../files';
import type { NativeLibrary } from '../library';

class NativeFile {
  constructor(readonly uri: string) {}
  validatePath() {}
  get exists() {
    return Boolean(findFile(this.uri));
  }
  get size() {
    return findFile(this.uri)?.bytes.length ?? null;
  }
  /** All that follows throws if there is no such file. */
  private get content() {
    const file = findFile(this.uri);
    if (!file) throw new Error(`No file ${this.uri}`);
    return file.bytes;
  }
  async bytes() {
    return toApp(this.content.slice());
  }
  create() {
    writeFile(this.uri, new Uint8Array());
  }
  write(bytes: Uint8Array<ArrayBuffer>) {
    writeFile(this.uri, bytes.slice());
  }
  delete() {
    if (this.content) deleteFile(this.uri);
  }
  async copy(to: NativeFile) {
    writeFile(to.uri, this.content.slice());
  }
  open() {
    const { content } = this;
    return {
      offset: 0,
      readBytes(length: number) {
        const part = content.slice(this.offset, this.offset + length);
        this.offset += part.length;
        return toApp(part);
      },
      writeBytes(bytes: Uint8Array) {
        content.set(bytes, this.offset);
        this.offset += bytes.length;
      },
      close: () => undefined,
    };
  }
}

class NativeDirectory {
  readonly size = 0;
  constructor(readonly uri: string) {}
  validatePath() {}
}

const downloads = new Map<string, AbortController>();

/** Error pages are downloaded like any other. */
async function download(url: string, uri: string, id: string) {
  const stopping = new AbortController();
  downloads.set(id, stopping);
  const { signal } = stopping;
  try {
    const answer = await fetch(url, { signal });
    const type = answer.headers.get('content-type') ?? undefined;
    writeFile(uri, new Uint8Array(await answer.arrayBuffer()), type);
    return { uri, status: answer.status };
  } catch (error) {
    // No error on either system (`downloadResumableTask` in FileSystemLegacyModule.kt,
    // `didCompleteWithError` in EXSessionResumableDownloadTaskDelegate.m).
    if (signal.aborted) return null;
    throw error;
  }
}

const folders = {
  cacheDirectory: 'file:///phone/cache/',
  documentDirectory: 'file:///phone/documents/',
  bundleDirectory: 'file:///phone/bundle/',
};

export const fileSystem: NativeLibrary = {
  expoModules: {
    FileSystem: { FileSystemFile: NativeFile, FileSystemDirectory: NativeDirectory, ...folders },
    ExponentFileSystem: {
      ...folders,
      downloadResumableStartAsync: download,
      networkTaskCancelAsync: async (id: string) => downloads.get(id)?.abort(),
    },
  },
};
