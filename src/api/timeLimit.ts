import type { AxiosRequestConfig } from 'axios';

const READ = 30_000;
const WRITE = 60_000;

/**
 * Gives a request up that has had no answer for too long: to the caller the service has not
 * answered. Files may take as long as they move on.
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
