import type { CancelToken } from 'axios';
import {
  type ApiClient,
  type ApiResponse,
  apiClient,
  type RequestConfig,
  type UploadProgress,
} from './client';
import { orFound, orGone, repeatable } from './lostAnswer';

/** What names a record in a path; -1 when the caller lacks it. */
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

/** Puts ids in place of the bracketed names. Ids come from links too: none can leave its segment. */
function fillPath(path: string, ids: readonly Id[]): string {
  let index = 0;
  return path.replace(/\[\w+\]/g, () => {
    const segment = encodeURIComponent(ids[index++] ?? -1);
    // To whoever reads the address, "." and ".." mean a way also when their dots are encoded once.
    return /^\.\.?$/.test(segment) ? segment.replaceAll('.', '%252E') : segment;
  });
}

export function get<Data, Ids extends Id[] = []>(path: string, client = apiClient) {
  return endpoint<Data, Ids, [config?: RequestConfig]>(client, 'get', path, (config) => config);
}

/**
 * A DELETE. Its body, if it has one, is `config.data`; `status` is what the service answers. When the
 * answer was lost it is sent once more, and has been done if nothing is left to be removed.
 */
export function remove<Ids extends Id[], Body = undefined>(path: string, status = 204) {
  type Rest = [config?: RequestConfig<Body>];
  const send = endpoint<unknown, Ids, Rest>(apiClient, 'delete', path, (config) => config);
  return (...args: [...ids: Ids, ...rest: Rest]) =>
    orFound(send(...args), () => orGone(send(...args), status));
}

/** A DELETE that answers what is left. */
export function removeFrom<Data, Ids extends Id[]>(path: string) {
  type Rest = [config?: RequestConfig];
  return repeatable(endpoint<Data, Ids, Rest>(apiClient, 'delete', path, (config) => config));
}

/** A POST without a body that leaves the same behind however often it is sent, as a like does. */
export const set = <Ids extends Id[]>(path: string) => repeatable(act<Ids>(path));

/** A POST without a body. */
export function act<Ids extends Id[], Data = unknown>(path: string) {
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

/** Sends what a form holds, with its progress. */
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
  // An edit leaves the same behind however often it is sent.
  return method === 'post' ? send : repeatable(send);
}

/** A create that a form calls like its edit twin: the id that comes first is ignored. */
export function likeEdit<Rest extends unknown[], Answer>(create: (...rest: Rest) => Answer) {
  return (_id: Id | undefined, ...rest: Rest) => create(...rest);
}
