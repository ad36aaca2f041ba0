import type { Download, DownloadProgress } from './fileDownload.types';

export function downloadFile(url: string, _name: string, onProgress?: DownloadProgress): Download {
  const controller = new AbortController();
  return { done: load(url, controller.signal, onProgress), stop: () => controller.abort() };
}

async function load(url: string, signal: AbortSignal, onProgress?: DownloadProgress) {
  try {
    const response = await fetch(url, { signal });
    const total = Number(response.headers.get('content-length') ?? 0);
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let written = 0;
    const reader = response.body?.getReader();
    for (let next = await reader?.read(); next && !next.done; next = await reader?.read()) {
      parts.push(next.value);
      written += next.value.length;
      onProgress?.(written, total);
    }
    const type = response.headers.get('content-type') ?? '';
    return { status: response.status, uri: URL.createObjectURL(new Blob(parts, { type })) };
  } catch (error) {
    // The message by which `isCanceled` knows it.
    throw signal.aborted ? new Error('canceled') : error;
  }
}
