import type { CancelToken } from 'axios';
import {
  type ApiClient,
  type ApiResponse,
  apiClient,
  type RequestConfig,
  type UploadProgress,
} from './client';
import { retryIdempotent, retryWrite } from './retry';

/** An id in a path; -1 if the caller has none. */
export type Id = number | string;

type Method = 'get' | 'delete' | 'post' | 'put' | 'patch';

/**
 * The functions below make an endpoint function from its path. It takes the ids of the path first,
 * in their order, then what its kind takes, and resolves with the status and the body.
 */
function endpoint<Data, Ids extends Id[], Rest extends unknown[]>(
  client: ApiClient,
  method: Method,
  path: string,
  toConfig: (...rest: Rest) => RequestConfig | undefined,
) {
  const idCount = path.split('[').length - 1;
  return async (...args: [...ids: Ids, ...rest: Rest]): Promise<ApiResponse<Data>> => {
    const ids = args.slice(0, idCount) as Ids;
    const rest = args.slice(idCount) as Rest;
    return client.request<Data>({ ...toConfig(...rest), method, url: fillPath(path, ids) });
  };
}

/**
 * Puts ids in place of the bracketed names. Ids come from links too: none can leave its segment.
 */
function fillPath(path: string, ids: readonly Id[]): string {
  let index = 0;
  return path.replace(/\[\w+\]/g, () => {
    const segment = encodeURIComponent(ids[index++] ?? -1);
    // Servers resolve "." and ".." as path segments even when their dots are percent-encoded once.
    return /^\.\.?$/.test(segment) ? segment.replaceAll('.', '%252E') : segment;
  });
}

export function get<Data, Ids extends Id[] = []>(path: string, client = apiClient) {
  return endpoint<Data, Ids, [config?: RequestConfig]>(client, 'get', path, (config) => config);
}

/**
 * A DELETE. Its body, if any, is `config.data`; `status` is the expected one. It is retried once
 * when the response was lost, and a refusal to do it again (400, 404 or 409) counts as success.
 */
export function remove<Ids extends Id[], Body = undefined>(path: string, status = 204) {
  type Rest = [config?: RequestConfig<Body>];
  const send = endpoint<unknown, Ids, Rest>(apiClient, 'delete', path, (config) => config);
  return retryWrite(send, status, [400, 404, 409]);
}

/** A DELETE that responds with what is left. */
export function removeAndRead<Data, Ids extends Id[]>(path: string) {
  type Rest = [config?: RequestConfig];
  return retryIdempotent(endpoint<Data, Ids, Rest>(apiClient, 'delete', path, (config) => config));
}

/**
 * An idempotent POST without a body, such as a like; retried once when its response was lost.
 * `status` is the expected one.
 */
export const postIdempotent = <Ids extends Id[]>(path: string, status = 200) =>
  retryWrite(postEmpty<Ids>(path), status);

/** A POST without a body. */
export function postEmpty<Ids extends Id[], Data = unknown>(path: string) {
  return endpoint<Data, Ids, [config?: RequestConfig]>(apiClient, 'post', path, (config) => config);
}

export function post<Body, Data = unknown, Ids extends Id[] = []>(
  path: string,
  client = apiClient,
) {
  return send<Body, Data, Ids>('post', path, client);
}

export function put<Body, Data, Ids extends Id[]>(path: string) {
  return send<Body, Data, Ids>('put', path, apiClient);
}

function send<Body, Data, Ids extends Id[]>(method: Method, path: string, client: ApiClient) {
  type Rest = [body: Body, config?: RequestConfig];
  const toConfig = (data: Body, config?: RequestConfig) => ({ ...config, data });
  return endpoint<Data, Ids, Rest>(client, method, path, toConfig);
}

export type FormArguments<Body> = [
  body: Body,
  cancelToken?: CancelToken,
  onUploadProgress?: UploadProgress,
];

/** Sends a form and reports the upload's progress. */
export function sendForm<Body, Data, Ids extends Id[] = []>(
  method: 'post' | 'put' | 'patch',
  path: string,
  client = apiClient,
) {
  type Rest = FormArguments<Body>;
  const send = endpoint<Data, Ids, Rest>(
    client,
    method,
    path,
    (data, cancelToken, onUploadProgress) => ({ data, cancelToken, onUploadProgress }),
  );
  // Edits are idempotent.
  return method === 'post' ? send : retryIdempotent(send);
}
