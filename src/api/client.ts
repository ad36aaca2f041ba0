import axios, { type AxiosRequestConfig, type CancelToken } from 'axios';
import { requiredValue } from '@/foundation/config';
import { withoutNull } from '@/foundation/format/withoutNull';
import { log } from '@/platform/log';
import { withTimeLimit } from './timeLimit';

/** Create one for each request: `new RequestCancelToken((cancel) => …)`. */
export const RequestCancelToken = axios.CancelToken;

export type UploadProgress = (progress: { loaded: number; total?: number }) => void;

export type RequestConfig<Body = unknown> = {
  params?: Readonly<Record<string, string | number | boolean | undefined>>;
  cancelToken?: CancelToken;
  /** The body of a DELETE. */
  data?: Body;
  onUploadProgress?: UploadProgress;
};

export type ApiResponse<Data = unknown> = { status: number; data: Data };

/**
 * A response that should be JSON but is still text: truncated, empty, or a page of a proxy. Only
 * writes may respond with plain text or nothing.
 */
const isBroken = ({ status, data }: ApiResponse, method = 'get') =>
  typeof data === 'string' && (method === 'get' ? status !== 204 : /^\s*[[{<]/.test(data));

/** Renews the access token if it has expired; returns nothing while it is valid. */
type Renewal = () => Promise<unknown> | undefined;
let renewal: Renewal | undefined;
/** Registers the function that renews an expired access token before a request is sent. */
export function renewAccessTokenBy(renew: Renewal): void {
  renewal = renew;
}

export type ApiClient = ReturnType<typeof createClient>;

function createClient(origin: 'API_PATH_ORIGIN' | 'API_PATH_ORIGIN_CHAT', contentType: string) {
  const instance = axios.create({
    headers: { Accept: 'application/json', 'Content-Type': contentType },
    // Otherwise each request first waits for the browser to look up a cookie that we don't use.
    withXSRFToken: false,
    transformResponse: [axios.defaults.transformResponse ?? [], withoutNull].flat(),
  });
  return {
    setAuthorization(value: string | undefined): void {
      if (value) instance.defaults.headers.common.Authorization = value;
      else delete instance.defaults.headers.common.Authorization;
    },
    async request<Data>(config: AxiosRequestConfig): Promise<ApiResponse<Data>> {
      const renewed = instance.defaults.headers.common.Authorization ? renewal?.() : undefined;
      // Await nothing else here: a sign-out removes the token right after sending its last request.
      if (renewed) await renewed;
      const response = await withTimeLimit(
        { baseURL: requiredValue(origin), ...config },
        (limited) => instance.request<Data>(limited),
      );
      if (isBroken(response, config.method)) throw new Error('The answer broke off');
      return response;
    },
  };
}

export const apiClient = createClient('API_PATH_ORIGIN', 'application/json');
/** For public endpoints and the token refresh: never sends the access token. */
export const publicApiClient = createClient('API_PATH_ORIGIN', 'application/json');
export const uploadApiClient = createClient('API_PATH_ORIGIN', 'multipart/form-data');
export const chatApiClient = createClient('API_PATH_ORIGIN_CHAT', 'application/json');

/** Sets the access token of all later requests, or removes it. */
export function setAccessToken(token?: string): void {
  log('setAccessToken');
  const value = !token || token.includes('Bearer') ? token : `Bearer ${token}`;
  for (const client of [apiClient, uploadApiClient, chatApiClient]) client.setAuthorization(value);
}
