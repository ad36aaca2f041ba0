let socket: WebSocket | undefined;

/** The one chat socket of the app, while there is one. The chat's client opens and closes it. */
export const webSocket = (): WebSocket | undefined => socket;

export function setWebSocket(next: WebSocket | undefined): void {
  socket = next;
}
