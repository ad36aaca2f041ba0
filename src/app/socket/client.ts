import { reaction } from 'mobx';
import { WEB_SOCKET_URL } from '@/foundation/config';
import type { RootStore } from '@/stores/root';
import { runIsolated } from '@/stores/rootOf';
import { type Clock, systemClock } from './clock';
import { createConnection } from './connection';
import { handleFrame } from './frames';
import { createRoomLoader } from './roomLoader';

type Surroundings = Parameters<typeof handleFrame>[1];

type Options = Pick<Surroundings, 'closeScreens'> & {
  openRoutes: () => Surroundings['routes'];
  clock?: Clock;
  createSocket?: (address: string) => WebSocket;
};

const OPENING_TIME = 1_000;
/**
 * The service echoes each sent message over the socket. If that takes longer, the socket is dead.
 */
const ECHO_TIME = 10_000;
/** After a longer absence the socket is replaced: the phone may not know that it is dead. */
const LONG_ABSENCE = 30_000;

/** Keeps the chats up to date while a user is signed in. Returns the function that stops it. */
export function startChatClient(
  stores: RootStore,
  {
    openRoutes,
    closeScreens,
    clock = systemClock,
    createSocket = (address) => new WebSocket(address),
  }: Options,
): () => void {
  const { AuthStore, DataStore, MessageStore } = stores;
  const rooms = createRoomLoader(stores, clock);
  const connection = createConnection({
    clock,
    createSocket,
    address: (token) => `${WEB_SOCKET_URL}/users/${AuthStore.userInfo?.id}?token=${token}`,
    onState: MessageStore.setWebSocketReadyState,
    ping: () => MessageStore.sendWebSocketMessage({ type: 'ping' }),
    onFrame: (frame) =>
      runIsolated(() =>
        handleFrame(frame as object, { stores, routes: openRoutes(), closeScreens }),
      ),
    renewToken: async (isForced) => {
      const answer = await AuthStore.postAuthenticationsTokenRefreshAsync(isForced);
      return answer?.data.access;
    },
  });

  rooms.start();
  connection.open(AuthStore.jwt);
  let hasGap = false;
  const noteGap = () => {
    hasGap = true;
  };
  let stopEchoTimer = () => {};
  let stopWaiting = () => {};
  let leftAt = 0;
  const stops = [
    // The first socket usually opens while the rooms are loading. If it opens later, events may
    // have been missed.
    clock.after(OPENING_TIME, noteGap),
    reaction(
      () => AuthStore.jwt,
      (token, old) => {
        if (token && old) connection.open(token);
      },
    ),
    reaction(
      () => MessageStore.webSocketReadyState === 1,
      (isOpen) => {
        if (isOpen) stopWaiting();
        // The events during the interruption are lost, so the rooms are loaded again.
        if (isOpen && hasGap) rooms.start();
        noteGap();
      },
    ),
    reaction(
      () => MessageStore.awaitedEchoId,
      (id) => {
        stopEchoTimer();
        if (id > -1) stopEchoTimer = clock.after(ECHO_TIME, () => connection.open(AuthStore.jwt));
      },
    ),
    () => stopEchoTimer(),
    reaction(
      () => DataStore.appStateVisible,
      (state, old) => {
        if (old === 'active') leftAt = Date.now();
        const hasReturned = state === 'active' && (old === 'inactive' || old === 'background');
        // The absolute difference, because the phone's clock may have been set back.
        const isLong = Math.abs(Date.now() - leftAt) > LONG_ABSENCE;
        const isOpen = MessageStore.webSocketReadyState === 1;
        if (!hasReturned || (isOpen && !isLong)) return;
        connection.open(AuthStore.jwt);
        // The open socket loads the rooms. Without a socket, they are loaded after a moment.
        stopWaiting();
        stopWaiting = clock.after(OPENING_TIME, rooms.start);
      },
    ),
    () => stopWaiting(),
  ];
  return () => {
    for (const stop of stops) stop();
    connection.end();
    rooms.end();
    // If Android has only closed the app's views, messages are still being sent.
    if (!AuthStore.isSignIn) MessageStore.initializeMessageStore();
  };
}
