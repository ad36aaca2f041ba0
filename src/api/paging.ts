import { API_PATH_ORIGIN } from '@/foundation/config';
import { type ApiResponse, apiClient, type RequestConfig } from './client';

export type { CursorPage } from '@/records';

/** How many items a list asks for at a time. */
export const PAGE_SIZE = 30;

/** Loads the page that a list's `next` names; it answers in the form of the first one. */
export function getCursor<Page>(url: string, config?: RequestConfig): Promise<ApiResponse<Page>> {
  // The service behind its proxy names pages by "http://"; a local one is really reached so.
  const isSecure = !API_PATH_ORIGIN.startsWith('http://');
  return apiClient.request<Page>({
    ...config,
    url: isSecure ? url.replace(/^http:\/\//, 'https://') : url,
  });
}
