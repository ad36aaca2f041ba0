import type { AxiosRequestConfig } from 'axios';

const READ = 30_000;
const WRITE = 60_000;

/**
 * Aborts a request that has had no response for too long; the caller sees a network error. Uploads
 * may take as long as they make progress. Callers cancel by `cancelToken`, so `signal` is free.
 */
export async function withTimeLimit<Answer>(
  config: AxiosRequestConfig,
  send: (config: AxiosRequestConfig) => Promise<Answer>,
): Promise<Answer> {
  const { method = 'get', data, onUploadProgress } = config;
  const abort = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => abort.abort(), method === 'get' ? READ : WRITE);
  };
  wait();
  const limited = { ...config, signal: abort.signal };
  if (data instanceof FormData) {
    limited.onUploadProgress = (progress) => {
      wait();
      onUploadProgress?.(progress);
    };
  }
  try {
    return await send(limited);
  } catch (error) {
    throw abort.signal.aborted ? Object.assign(new Error('No answer in time'), { config }) : error;
  } finally {
    clearTimeout(timer);
  }
}
