import { observable, when } from 'mobx';
import { getRunningActionContext, type IAnyStateTreeNode } from 'mobx-state-tree';
import { type ApiResponse, RequestCancelToken, type RequestConfig } from '@/api/client';
import { handleErrorRequest } from '@/api/errors';
import { log } from '@/platform/log';
import { replayMissed } from './recordEvents';
import { rootOf, runIsolated } from './rootOf';

/** Undefined if the request was refused because another one of its family is running. */
export type Answer<Data = unknown> = ApiResponse<Data> | undefined;

/** Sends the request: calls an endpoint function with the given config. */
export type Send<Data> = (config: Pick<RequestConfig, 'cancelToken'>) => Promise<ApiResponse<Data>>;

type RequestKey = string | number;

export type RequestOptions<Data> = {
  /** Name in logs and crash reports; by default the name of the store's action. */
  name?: string;
  /** Label of failures there; by default the name followed by "Error". */
  label?: string;
  /** Requests with different keys run in parallel. */
  key?: RequestKey;
  /** Cancels the running request and takes its place. */
  isForced?: boolean;
  /** Keeps arguments and response out of the log. */
  isSecret?: boolean;
  /** For public data: the response is applied even after a sign-out. */
  outlivesSession?: boolean;
  /** A refusal because of a blocked account doesn't end the session. */
  ignoresBlock?: boolean;

  /** Awaited before the request; its failure is ignored. */
  first?: () => Promise<unknown>;
  /** Changes the store before the request, unless that is refused. */
  prepare?: () => void;
  /** The status (200 by default) or condition of a success. Other responses change nothing. */
  expects?: number | ((response: ApiResponse<Data>) => boolean);
  /**
   * Applies the response to the store. A returned promise is awaited, and its failure fails the
   * request.
   */
  apply?: (data: Data) => unknown;
  /**
   * Side effects of a success: other stores, stored values, events. Each runs even if another
   * fails.
   */
  afterwards?: readonly ((data: Data) => unknown)[];
  /**
   * Called after the failure was reported; the caller still gets the error. Not called for a
   * request that was cancelled because another one took its place.
   */
  onError?: (error: unknown) => unknown;
};

/** The owner of requests: a store, or a screen through `useRequest`. */
type Requester = {
  name?: string;
  isLoading: () => boolean;
  setLoading: (isLoading: boolean) => void;
  /** Runs a step that may change the owner's state. */
  change: <Result>(step: () => Result) => Result;
  onBlock: (code: number) => void;
  /**
   * Called when a request starts; the function that it returns is called once the response is
   * applied.
   */
  replayMissed?: () => () => void;
};

export type RequestFamily = {
  run: <Data>(send: Send<Data>, options?: RequestOptions<Data>) => Promise<Answer<Data>>;
  /** Cancels all running requests, or those with certain keys. */
  cancel: (matches?: (key: RequestKey) => boolean) => void;
};

type QueuedRequest = { isCancelled: boolean; cancel: () => void };

/** The queued request whose action is being called right now. */
let queued: QueuedRequest | undefined;

/**
 * Queues a store's request for a single list: where other callers are refused while the family is
 * busy, this one waits, and `cancel` ends only this request. The action has to call `run` before
 * its first `await`, because the call is matched with its request synchronously.
 */
export function enqueueRequest<Data>(ask: () => Promise<Answer<Data>>): {
  answer: Promise<Answer<Data>>;
  cancel: () => void;
} {
  const queuedRequest: QueuedRequest = {
    isCancelled: false,
    cancel: () => {
      queuedRequest.isCancelled = true;
    },
  };
  queued = queuedRequest;
  try {
    const answer = ask();
    if (queued)
      throw new Error('An action that `enqueueRequest` calls has to call `run` before any `await`');
    return { answer, cancel: () => queuedRequest.cancel() };
  } finally {
    queued = undefined;
  }
}

function takeQueued(): QueuedRequest | undefined {
  const queuedRequest = queued;
  queued = undefined;
  return queuedRequest;
}

let session = 0;

/** Responses to requests sent before this call are no longer applied. */
export function endSession(): void {
  session += 1;
}

/**
 * Requests that share a loading flag of a store: while one runs, others are refused. Create the
 * family once, in the store's `actions`.
 */
export function requestFamily<Store extends IAnyStateTreeNode>(
  self: Store,
  flag?: FieldOf<Store, boolean>,
): RequestFamily {
  const flags = self as Record<string, boolean>;
  return createFamily({
    isLoading: () => flag !== undefined && flags[flag] === true,
    setLoading: (isLoading) => {
      if (flag !== undefined) flags[flag] = isLoading;
    },
    change: (step) => rootOf(self).change(step),
    onBlock: (code) => rootOf(self).AuthStore.initializeAuthStore(code),
    replayMissed: () => replayMissed(self),
  });
}

/** Names of the fields that hold such a value. */
export type FieldOf<Store, Value> = {
  [Name in keyof Store]: Store[Name] extends Value ? Name : never;
}[keyof Store] &
  string;

const ALONE = '';

export function createFamily(requester: Requester): RequestFamily {
  const { change, isLoading, setLoading } = requester;
  /**
   * Cancel functions of the running requests. A request that is no longer in here must not touch
   * flag or results.
   */
  const running = observable.map<RequestKey, () => void>(undefined, { deep: false });
  const isFree = (key: RequestKey) => !running.has(key) && !(key === ALONE && isLoading());

  function cancel(matches: (key: RequestKey) => boolean = () => true): void {
    for (const [key, stop] of running) {
      if (!matches(key)) continue;
      log('cancel', getRunningActionContext()?.name ?? requester.name);
      stop();
      leave(key);
    }
  }

  const leave = (key: RequestKey) =>
    change(() => {
      running.delete(key);
      setLoading(false);
    });

  async function run<Data>(
    send: Send<Data>,
    options: RequestOptions<Data> = {},
  ): Promise<Answer<Data>> {
    const { key = ALONE } = options;
    const queuedRequest = takeQueued();
    const action = getRunningActionContext();
    const sessionAtStart = session;
    const isSameSession = () => session === sessionAtStart;
    if (options.isForced) cancel((each) => each === key);
    while (!isFree(key)) {
      if (!queuedRequest) return undefined;
      await when(() => isFree(key));
      if (queuedRequest.isCancelled || !isSameSession()) return undefined;
    }

    const name = options.name ?? requester.name ?? action?.name;
    log(name, ...((!options.isSecret && action?.args) || []));

    const isOver = () => !isSameSession() && !options.outlivesSession;
    const isReplaced = () => running.has(key) && running.get(key) !== stop;
    const { token, cancel: stop } = RequestCancelToken.source();
    if (queuedRequest)
      queuedRequest.cancel = () => running.get(key) === stop && cancel((each) => each === key);
    const replay = requester.replayMissed?.();
    change(() => {
      running.set(key, stop);
      setLoading(true);
      options.prepare?.();
    });
    try {
      if (options.first) {
        await options.first().catch(() => undefined);
        token.throwIfRequested();
        if (isOver()) return undefined;
      }
      const response = await change(() => send({ cancelToken: token }));
      token.throwIfRequested();
      if (isOver()) return undefined;
      log(`${name} Success`, response.status, ...(options.isSecret ? [] : lengthOf(response.data)));
      if (!isExpected(response, options.expects)) return response;
      await change(() => {
        const applied = options.apply?.(response.data);
        replay?.();
        runIsolated(...(options.afterwards ?? []).map((step) => () => step(response.data)));
        return applied;
      });
      return response;
    } catch (error) {
      // The block concerns the account that sent the request, not the one that is signed in by now.
      const heedsBlock = !options.ignoresBlock && isSameSession();
      handleErrorRequest(
        error,
        options.label ?? `${name} Error`,
        heedsBlock ? requester.onBlock : undefined,
      );
      if (!isOver() && !isReplaced()) await change(() => options.onError?.(error));
      throw error;
    } finally {
      if (running.get(key) === stop) leave(key);
    }
  }

  return { run, cancel };
}

/** The number of rows, for the log, which must not contain the rows themselves. */
function lengthOf(data: unknown): number[] {
  const rows = (data as { results?: unknown } | undefined)?.results;
  return Array.isArray(rows) ? [rows.length] : [];
}

function isExpected<Data>(
  response: ApiResponse<Data>,
  expects: RequestOptions<Data>['expects'] = 200,
): boolean {
  return typeof expects === 'function' ? expects(response) : response.status === expects;
}
