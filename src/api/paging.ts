import { API_PATH_ORIGIN } from '@/foundation/config';
import { type ApiResponse, apiClient, type RequestConfig } from './client';

export type { CursorPage } from '@/records';

/** Default page size of lists. */
export const PAGE_SIZE = 30;

/** Loads a list's next page from its `next` address. */
export function getCursor<Page>(url: string, config?: RequestConfig): Promise<ApiResponse<Page>> {
  // Behind its proxy, the service writes `next` with "http://"; only the local service really uses
  // that.
  const isSecure = !API_PATH_ORIGIN.startsWith('http://');
  return apiClient.request<Page>({
    ...config,
    url: isSecure ? url.replace(/^http:\/\//, 'https://') : url,
  });
}
