// Files of the phone.
import { toApp } from '../engine';
import { deleteFile, findFile, writeFile } from '../files';
import type { NativeLibrary } from '../library';

class File {
  uri: string;
  constructor(...parts: (string | { uri: string })[]) {
    this.uri = parts
      .map((part) => (typeof part === 'string' ? part : part.uri))
      .join('/')
      .replace(/([^:/])\/+/g, '$1/');
  }
  validatePath() {}
  get own() {
    const file = findFile(this.uri);
    if (!file) throw new Error(`No file ${this.uri}`);
    return file;
  }
  get exists() {
    return Boolean(findFile(this.uri));
  }
  get size() {
    return findFile(this.uri)?.bytes.length ?? 0;
  }
  get type() {
    return findFile(this.uri)?.type ?? '';
  }
  bytesSync() {
    return toApp(this.own.bytes.slice()) as Uint8Array<ArrayBuffer>;
  }
  async bytes() {
    return this.bytesSync();
  }
  async text() {
    return new TextDecoder().decode(this.own.bytes);
  }
  write(content: string | Uint8Array<ArrayBuffer>) {
    writeFile(
      this.uri,
      typeof content === 'string' ? new TextEncoder().encode(content) : content.slice(),
    );
  }
  create() {
    this.write('');
  }
  delete() {
    deleteFile(this.uri);
  }
  async copy(to: { uri: string }) {
    writeFile(to.uri, this.bytesSync());
  }
  open() {
    const { own } = this;
    return {
      offset: 0,
      readBytes(length: number) {
        const part = own.bytes.slice(this.offset, this.offset + length);
        this.offset += part.length;
        return toApp(part);
      },
      writeBytes(bytes: Uint8Array) {
        own.bytes.set(bytes, this.offset);
        this.offset += bytes.length;
      },
      close: () => undefined,
    };
  }
}
class Directory extends File {
  list() {
    return [];
  }
}

async function download(url: string, uri: string) {
  const answer = await fetch(url);
  writeFile(
    uri,
    new Uint8Array(await answer.arrayBuffer()),
    answer.headers.get('content-type') ?? undefined,
  );
  return { uri, status: answer.status, headers: {} };
}

const folders = {
  cacheDirectory: 'file:///phone/cache/',
  documentDirectory: 'file:///phone/documents/',
  bundleDirectory: 'file:///phone/bundle/',
};
export const fileSystem: NativeLibrary = {
  expoModules: {
    FileSystem: { FileSystemFile: File, FileSystemDirectory: Directory, ...folders },
    ExponentFileSystem: {
      ...folders,
      downloadAsync: download,
      downloadResumableStartAsync: download,
      getInfoAsync: async (uri: string) => {
        const file = findFile(uri);
        return { exists: Boolean(file), uri, size: file?.bytes.length };
      },
      deleteAsync: async (uri: string) => void deleteFile(uri),
    },
  },
};
