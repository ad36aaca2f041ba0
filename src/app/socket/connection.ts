import { setWebSocket } from '@/api/socket';
import { parseJSON } from '@/foundation/format/data';
import { withoutNull } from '@/foundation/format/withoutNull';
import { log } from '@/platform/log';
import type { Clock } from './clock';

const OPEN = 1;
/** The service closes the socket with this code if it rejects the access token. */
const CODE_TOKEN = 3000;

const PING_TIME = 30_000;
const OPENING_TIME = 10_000;
const PAUSE = 1_000;

type Options = {
  clock: Clock;
  createSocket: (address: string) => WebSocket;
  /** Contains the token, so it must never be logged. */
  address: (token: string) => string;
  /** The socket's `readyState`, or -1 without a socket. */
  onState: (state: number) => void;
  onFrame: (frame: unknown) => void;
  ping: () => void;
  /** Resolves with a new access token, if there is one. */
  renewToken: (isForced: boolean) => Promise<string | undefined>;
};

/**
 * Keeps one socket open until `end`: reconnects after a rejection or a lost connection, and when
 * the token changes.
 */
export function createConnection(options: Options) {
  const { clock, onState, onFrame } = options;
  let socket: WebSocket | undefined;
  let isEnded = false;
  /** The number of consecutive rejections. */
  let refusals = 0;
  let stopPing = () => {};
  /**
   * Cancels the running timer: the timeout of an opening socket, or the delay before the next one.
   */
  let stopWaiting = () => {};

  const clearPingInterval = () => {
    log('clearPingInterval');
    stopPing();
  };
  const clearReconnectTimeout = () => {
    log('clearReconnectTimeout');
    stopWaiting();
  };
  const wait = (ms: number, step: () => void) => {
    clearReconnectTimeout();
    stopWaiting = clock.after(ms, step);
  };
  const reportState = () => onState(socket?.readyState ?? -1);

  function webSocketClose(): void {
    log('webSocketClose');
    if (!socket) return;
    const old = socket;
    socket = undefined;
    setWebSocket(undefined);
    old.onmessage = old.onerror = old.onclose = null;
    // Android ignores `close` until the socket is open, and would keep it open for good.
    old.onopen = () => old.close();
    old.close();
    reportState();
  }

  function webSocketOpen(token: string): void {
    if (isEnded) return;
    log('webSocketOpen', socket?.readyState ?? -1);
    webSocketClose();
    clearPingInterval();
    wait(OPENING_TIME, () => {
      if (socket?.readyState !== OPEN) webSocketOpen(token);
    });
    try {
      socket = options.createSocket(options.address(token));
    } catch {
      // The error isn't logged, since it contains the address. The timeout starts a retry.
      return;
    }
    setWebSocket(socket);
    socket.onopen = () => {
      reportState();
      options.ping();
      clearPingInterval();
      stopPing = clock.every(PING_TIME, () => {
        reportState();
        options.ping();
      });
    };
    socket.onerror = reportState;
    socket.onmessage = ({ data }) => receive(data, token);
    socket.onclose = ({ code }) => {
      reportState();
      webSocketClose();
      reopen(token, code === CODE_TOKEN ? 'token' : undefined);
    };
  }

  function receive(data: unknown, token: string): void {
    const frame = readFrame(data);
    if (frame?.type !== 'subscription') {
      if (frame) onFrame(frame);
      return;
    }
    clearReconnectTimeout();
    if (frame.status === 200) {
      refusals = 0;
      reportState();
    } else {
      reopen(token, 'subscription');
    }
  }

  async function reopen(token: string, refused?: 'token' | 'subscription'): Promise<void> {
    const old = socket;
    if (refused) refusals += 1;
    // After two rejections in a row, the token is renewed even if it hasn't expired.
    const isForced = refused !== undefined && refusals % 2 === 0;
    const renewed =
      isForced || refused === 'token'
        ? await options.renewToken(isForced).catch(() => undefined)
        : undefined;
    // A new token has already opened another socket.
    if (isEnded || socket !== old) return;
    wait(PAUSE, () => webSocketOpen(renewed ?? token));
  }

  return {
    open: webSocketOpen,
    end(): void {
      isEnded = true;
      webSocketClose();
      clearPingInterval();
      clearReconnectTimeout();
    },
  };
}

/** Message texts may contain raw line breaks, which `JSON.parse` rejects. */
function readFrame(data: unknown): { type?: unknown; status?: unknown } | undefined {
  let frame: unknown;
  try {
    frame = JSON.parse(String(data));
  } catch {
    frame = parseJSON(data);
  }
  return typeof frame === 'object' && frame ? withoutNull(frame) : undefined;
}
