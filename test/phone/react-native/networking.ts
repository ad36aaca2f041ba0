// The native part of XMLHttpRequest and WebSocket.
import { emit } from '../engine';
import { readBlob } from '../files';
import type { NativeLibrary } from '../library';
import { system } from '../settings';

type Part = { fieldName: string; string?: string; uri?: string; name?: string; type?: string };
type Data = { string?: string; formData?: Part[]; uri?: string; base64?: string };
type Request = {
  method: string;
  url: string;
  headers: HeadersInit;
  data: Data;
  responseType: string;
  timeout: number;
};

async function bodyOf({ string, formData, uri, base64 }: Data) {
  if (uri) return readBlob(uri);
  if (base64) return Uint8Array.from(atob(base64), (each) => each.charCodeAt(0));
  if (!formData) return string;
  const form = new FormData();
  for (const { fieldName, string, uri, name, type } of formData) {
    if (uri === undefined) form.append(fieldName, string ?? '');
    else {
      const file = await readBlob(uri);
      form.append(fieldName, new Blob([file], { type }), name);
    }
  }
  return form;
}

const toBase64 = (buffer: ArrayBuffer) => {
  let text = '';
  for (const byte of new Uint8Array(buffer)) text += String.fromCharCode(byte);
  return btoa(text);
};

const open = new Map<number, AbortController>();
async function request(
  id: number,
  { method, url, headers, data, responseType, timeout }: Request,
): Promise<void> {
  const controller = new AbortController();
  open.set(id, controller);
  let isLate = false;
  const timer =
    timeout > 0 &&
    setTimeout(() => {
      isLate = true;
      controller.abort();
    }, timeout);
  try {
    const body = await bodyOf(data ?? {});
    const sent = new Headers(headers);
    // The browser has to name the form's border itself.
    if (body instanceof FormData) sent.delete('content-type');
    const answer = await fetch(url, { method, headers: sent, body, signal: controller.signal });
    const received = Object.fromEntries(answer.headers as never as Iterable<[string, string]>);
    if (data?.formData) emit('didSendNetworkData', [id, 1, 1]);
    emit('didReceiveNetworkResponse', [id, answer.status, received, answer.url]);
    const text =
      responseType === 'text' ? await answer.text() : toBase64(await answer.arrayBuffer());
    if (!open.has(id)) return;
    emit('didReceiveNetworkData', [id, text]);
    emit('didCompleteNetworkResponse', [id, null]);
  } catch (error) {
    if (isLate || open.has(id)) emit('didCompleteNetworkResponse', [id, String(error), isLate]);
  } finally {
    if (timer) clearTimeout(timer);
    open.delete(id);
  }
}
let lastId = 0;
const send = {
  android: (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    data: Data,
    responseType: string,
    _incremental: boolean,
    timeout: number,
  ) => void request(id, { method, url, headers, data, responseType, timeout }),
  ios: (options: Request, returnId: (id: number) => void) => {
    lastId += 1;
    returnId(lastId);
    void request(lastId, options);
  },
};

const sockets = new Map<number, WebSocket>();
export const networking: NativeLibrary = {
  modules: {
    Networking: {
      sendRequest: send[system],
      abortRequest: (id: number) => {
        const controller = open.get(id);
        open.delete(id);
        controller?.abort();
      },
    },
    WebSocketModule: {
      connect: (url: string, protocols: string[] | null, _options: unknown, id: number) => {
        const socket = new WebSocket(url, protocols ?? []);
        // Android knows a socket only from `onOpen` until `close` (WebSocketModule.kt).
        if (system === 'ios') sockets.set(id, socket);
        let hasFailed = false;
        socket.onopen = () => {
          sockets.set(id, socket);
          emit('websocketOpen', { id, protocol: socket.protocol });
        };
        socket.onmessage = ({ data }) => emit('websocketMessage', { id, type: 'text', data });
        socket.onerror = () => {
          hasFailed = true;
          emit('websocketFailed', { id, message: 'The connection failed' });
        };
        socket.onclose = ({ code, reason, wasClean }) => {
          if (!hasFailed) emit('websocketClosed', { id, code, reason, clean: wasClean });
        };
      },
      send: (text: string, id: number) => {
        const socket = sockets.get(id);
        if (!socket) {
          // WebSocketModule.kt 228.
          const reason = 'client is null';
          emit('websocketFailed', { id, message: reason });
          emit('websocketClosed', { id, code: 0, reason });
        } else if (socket.readyState === WebSocket.OPEN) socket.send(text);
      },
      close: (code: number, reason: string, id: number) => {
        sockets.get(id)?.close(code, reason);
        if (system === 'android') sockets.delete(id);
      },
    },
  },
};
