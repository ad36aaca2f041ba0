/** The one chat socket of the app, while there is one. The chat's client opens and closes it. */
export let webSocket: WebSocket | undefined;

export function setWebSocket(socket: WebSocket | undefined): void {
  webSocket = socket;
}
