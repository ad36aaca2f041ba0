import { observable, when } from 'mobx';
import { getRunningActionContext, type IAnyStateTreeNode } from 'mobx-state-tree';
import { type ApiResponse, RequestCancelToken, type RequestConfig } from '@/api/client';
import { handleErrorRequest } from '@/api/errors';
import { log } from '@/platform/log';
import { replayMissed } from './recordEvents';
import { rootOf, runIsolated } from './rootOf';

/** Nothing when the request was refused, because one of its family was under way. */
export type Answer<Data = unknown> = Promise<ApiResponse<Data> | undefined>;

/** Sends the request: calls an endpoint function with what it is given. */
export type Send<Data> = (config: Pick<RequestConfig, 'cancelToken'>) => Promise<ApiResponse<Data>>;

type RequestKey = string | number;

export type RequestOptions<Data> = {
  /** For the log and the crash reports, when it isn't the name of the store's action. */
  name?: string;
  /** Of a failure, for the same, when it isn't that name with "Error". */
  label?: string;
  /** Requests with keys run side by side, one for each key. */
  key?: RequestKey;
  /** Takes the place of the one under way, which is cancelled. */
  isForced?: boolean;
  /** Neither what is sent nor what is answered may stand in the log. */
  isSecret?: boolean;
  /** For what is the same for everybody: its answer counts after a sign-out too. */
  outlivesSession?: boolean;
  /** A refusal because of a blocked account does not end the session. */
  ignoresBlock?: boolean;

  /** Waited for before anything is sent; its failure doesn't matter. */
  first?: () => Promise<unknown>;
  /** Changes the store before the request, unless that is refused. */
  prepare?: () => void;
  /** Which answer counts: a status, 200 if none is given. Another one changes nothing. */
  expects?: number | ((response: ApiResponse<Data>) => boolean);
  /** Changes the store. A promise from here is waited for, and its failure is the request's. */
  apply?: (data: Data) => unknown;
  /** What else follows: other stores, stored values, events. Each step is guarded by itself. */
  afterwards?: readonly ((data: Data) => unknown)[];
  /**
   * After the failure was reported; the caller gets the error all the same. Not for a cancelled
   * request whose place another one has taken.
   */
  onError?: (error: unknown) => unknown;
};

/** Who runs requests: a store, or a screen through `useRequest`. */
type Requester = {
  name?: string;
  isLoading: () => boolean;
  setLoading: (isLoading: boolean) => void;
  /** State may be changed within the step only. */
  change: <Result>(step: () => Result) => Result;
  onBlock: (code: number) => void;
  /** Called when a request begins; what it gives, when the answer stands in the state. */
  replayMissed?: () => () => void;
};

export type RequestFamily = {
  run: <Data>(send: Send<Data>, options?: RequestOptions<Data>) => Answer<Data>;
  /** Ends what is under way, or only that with some of the keys. */
  cancel: (isMeant?: (key: RequestKey) => boolean) => void;
};

type Turn = { isGivenUp: boolean; cancel: () => void };

/** Whose request is being asked for. */
let asking: Turn | undefined;

/**
 * Asks a store for something that one list wants. Where others are refused, it waits for its turn,
 * and `cancel` ends this request alone, whoever else uses the store.
 */
export function inTurn<Data>(ask: () => Answer<Data>): {
  answer: Answer<Data>;
  cancel: () => void;
} {
  const turn: Turn = {
    isGivenUp: false,
    cancel: () => {
      turn.isGivenUp = true;
    },
  };
  asking = turn;
  try {
    return { answer: ask(), cancel: () => turn.cancel() };
  } finally {
    asking = undefined;
  }
}

function takeTurn(): Turn | undefined {
  const turn = asking;
  asking = undefined;
  return turn;
}

let session = 0;

/** From now on, answers to what was sent before change nothing. */
export function endSession(): void {
  session += 1;
}

/**
 * Requests that share a loading flag of a store: while one runs, the others are refused. Made once
 * in the store's `actions`, and called from nowhere else.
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

/** The names of the fields that hold such a value. */
export type FieldOf<Store, Value> = {
  [Name in keyof Store]: Store[Name] extends Value ? Name : never;
}[keyof Store] &
  string;

const ALONE = '';

export function createFamily(requester: Requester): RequestFamily {
  const { change, isLoading, setLoading } = requester;
  /** What is under way. A request that is no longer in here has no say over flag and results. */
  const running = observable.map<RequestKey, () => void>(undefined, { deep: false });
  const isFree = (key: RequestKey) => !running.has(key) && !(key === ALONE && isLoading());

  function cancel(isMeant: (key: RequestKey) => boolean = () => true): void {
    for (const [key, stop] of running) {
      if (!isMeant(key)) continue;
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

  async function run<Data>(send: Send<Data>, options: RequestOptions<Data> = {}): Answer<Data> {
    const { key = ALONE } = options;
    const turn = takeTurn();
    const action = getRunningActionContext();
    const sessionAtStart = session;
    const isSameSession = () => session === sessionAtStart;
    if (options.isForced) cancel((each) => each === key);
    while (!isFree(key)) {
      if (!turn) return undefined;
      await when(() => isFree(key));
      if (turn.isGivenUp || !isSameSession()) return undefined;
    }

    const name = options.name ?? requester.name ?? action?.name;
    log(name, ...((!options.isSecret && action?.args) || []));

    const isOver = () => !isSameSession() && !options.outlivesSession;
    const isReplaced = () => running.has(key) && running.get(key) !== stop;
    const { token, cancel: stop } = RequestCancelToken.source();
    if (turn) turn.cancel = () => running.get(key) === stop && cancel((each) => each === key);
    const hearNews = requester.replayMissed?.();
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
        hearNews?.();
        runIsolated(...(options.afterwards ?? []).map((step) => () => step(response.data)));
        return applied;
      });
      return response;
    } catch (error) {
      // A blocked account says nothing about the next one on this phone.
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

/** The log tells how many rows came, not what is in them. */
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
