import { setWebSocket } from '@/api/socket';
import { parseJSON } from '@/foundation/format/data';
import { withoutNull } from '@/foundation/format/withoutNull';
import { log } from '@/platform/log';
import type { Clock } from './clock';

const OPEN = 1;
/** Sent by the service when it doesn't take the access token. */
const CODE_TOKEN = 3000;

const PING_TIME = 30_000;
const OPENING_TIME = 10_000;
const PAUSE = 1_000;

type Options = {
  clock: Clock;
  createSocket: (address: string) => WebSocket;
  /** Holds the token: it must not stand in any log. */
  address: (token: string) => string;
  /** -1 without a socket, else the socket's own state. */
  onState: (state: number) => void;
  onFrame: (frame: unknown) => void;
  ping: () => void;
  /** Gives a new access token, if there is one. */
  renewToken: (isForced: boolean) => Promise<string | undefined>;
};

/** Keeps one socket open until it is ended: through refusals, lost connections and new tokens. */
export function createConnection(options: Options) {
  const { clock, onState, onFrame } = options;
  let socket: WebSocket | undefined;
  let isEnded = false;
  /** In a row. */
  let refusals = 0;
  let stopPing = () => {};
  /** Either the watch over a socket that is opening, or the pause before the next one. */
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
  const tellState = () => onState(socket?.readyState ?? -1);

  function webSocketClose(): void {
    log('webSocketClose');
    if (!socket) return;
    const old = socket;
    socket = undefined;
    setWebSocket(undefined);
    old.onopen = old.onmessage = old.onerror = old.onclose = null;
    old.close();
    tellState();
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
      // Its message would name the address. The watch tries again.
      return;
    }
    setWebSocket(socket);
    socket.onopen = () => {
      tellState();
      options.ping();
      clearPingInterval();
      stopPing = clock.every(PING_TIME, () => {
        tellState();
        options.ping();
      });
    };
    socket.onerror = tellState;
    socket.onmessage = ({ data }) => receive(data, token);
    socket.onclose = ({ code }) => {
      tellState();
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
      tellState();
    } else {
      reopen(token, 'subscription');
    }
  }

  async function reopen(token: string, refused?: 'token' | 'subscription'): Promise<void> {
    const old = socket;
    if (refused) refusals += 1;
    // Refused twice in a row, a token is no good, whatever time it has left.
    const isForced = refused !== undefined && refusals % 2 === 0;
    const renewed =
      isForced || refused === 'token'
        ? await options.renewToken(isForced).catch(() => undefined)
        : undefined;
    // A new token opens a socket by itself.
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

/** Texts may hold line breaks as they were typed. */
function readFrame(data: unknown): { type?: unknown; status?: unknown } | undefined {
  let frame: unknown;
  try {
    frame = JSON.parse(String(data));
  } catch {
    frame = parseJSON(data);
  }
  return typeof frame === 'object' && frame ? withoutNull(frame) : undefined;
}
