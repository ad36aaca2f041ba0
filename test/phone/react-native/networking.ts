// The native part of XMLHttpRequest and WebSocket.
import { emit } from '../engine';
import { readBlob } from '../files';
import type { NativeLibrary } from '../library';
import { system } from '../settings';
import { inApp } from '../thread';

type Part = { fieldName: string; string?: string; uri?: string; name?: string; type?: string };
type Data = { string?: string; formData?: Part[] };
type Request = {
  method: string;
  url: string;
  headers: Record<string, string>;
  data?: Data;
  timeout: number;
};

async function bodyOf({ string, formData }: Data) {
  if (!formData) return string;
  const form = new FormData();
  for (const { fieldName, string, uri, name, type } of formData) {
    if (uri === undefined) form.append(fieldName, string ?? '');
    else form.append(fieldName, new Blob([await readBlob(uri)], { type }), name);
  }
  return form;
}

const open = new Map<number, XMLHttpRequest>();

/** All answers are texts: the app asks for nothing else. */
async function request(id: number, { method, url, headers, data, timeout }: Request) {
  const sent = new XMLHttpRequest();
  open.set(id, sent);
  const end = (error: string | null, isLate = false) => {
    if (open.delete(id)) emit('didCompleteNetworkResponse', [id, error, isLate]);
  };
  sent.open(method, url);
  sent.timeout = timeout;
  sent.onerror = () => end('The connection failed');
  sent.ontimeout = () => end('The request timed out', true);
  sent.onload = () => {
    const received = sent.getAllResponseHeaders().trim().split('\r\n');
    const named = received.map((line) => line.split(/: (.*)/));
    emit('didReceiveNetworkResponse', [
      id,
      sent.status,
      Object.fromEntries(named),
      sent.responseURL,
    ]);
    emit('didReceiveNetworkData', [id, sent.responseText]);
    end(null);
  };
  try {
    const body = await bodyOf(data ?? {});
    if (body)
      sent.upload.onprogress = ({ loaded, total }) =>
        emit('didSendNetworkData', [id, loaded, total]);
    for (const [name, value] of Object.entries(headers)) {
      // The browser has to name the form's border itself.
      if (!(body instanceof FormData && /^content-type$/i.test(name)))
        sent.setRequestHeader(name, value);
    }
    if (open.has(id)) sent.send(body);
  } catch (error) {
    // A file is missing.
    end(String(error));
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
    _responseType: string,
    _incremental: boolean,
    timeout: number,
  ) => void request(id, { method, url, headers: Object.fromEntries(headers), data, timeout }),
  ios: (options: Request, returnId: (id: number) => void) => {
    lastId += 1;
    const id = lastId;
    inApp(() => returnId(id));
    void request(id, options);
  },
};

const sockets = new Map<number, WebSocket>();
export const networking: NativeLibrary = {
  modules: {
    Networking: {
      sendRequest: send[system],
      abortRequest: (id: number) => {
        const sent = open.get(id);
        open.delete(id);
        sent?.abort();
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
          // `send` in WebSocketModule.kt.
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
