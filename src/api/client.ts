import axios, { type AxiosRequestConfig, type CancelToken } from 'axios';
import { requiredValue } from '@/foundation/config';
import { withoutNull } from '@/foundation/format/withoutNull';
import { log } from '@/platform/log';
import { withTimeLimit } from './timeLimit';

/** Made anew for each request: `new RequestCancelToken((cancel) => …)`. */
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
 * Left as text: data that ends in the middle or never came, or some other page that stands in
 * between. Only a write may be answered in a word, or in none.
 */
const isBroken = ({ status, data }: ApiResponse, method = 'get') =>
  typeof data === 'string' && (method === 'get' ? status !== 204 : /^\s*[[{<]/.test(data));

/** Nothing while the access token is good. */
type Renewal = () => Promise<unknown> | undefined;
let renewal: Renewal | undefined;
/** Whoever holds the access token brings a new one when the last has ended, as during a long sleep. */
export function renewAccessTokenBy(renew: Renewal): void {
  renewal = renew;
}

export type ApiClient = ReturnType<typeof createClient>;

function createClient(origin: 'API_PATH_ORIGIN' | 'API_PATH_ORIGIN_CHAT', contentType: string) {
  const instance = axios.create({
    headers: { Accept: 'application/json', 'Content-Type': contentType },
    // Each request would first wait for the browser to look for a cookie that we don't have.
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
      // Nothing else may be awaited: a sign-out removes the token right after its last request.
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
/** For what is read signed in or not, and for the token refresh: it never carries a token. */
export const publicApiClient = createClient('API_PATH_ORIGIN', 'application/json');
export const uploadApiClient = createClient('API_PATH_ORIGIN', 'multipart/form-data');
export const chatApiClient = createClient('API_PATH_ORIGIN_CHAT', 'application/json');

/** All later requests carry this access token, or none. */
export function setAccessToken(token?: string): void {
  log('setAccessToken');
  const value = !token || token.includes('Bearer') ? token : `Bearer ${token}`;
  for (const client of [apiClient, uploadApiClient, chatApiClient]) client.setAuthorization(value);
}
