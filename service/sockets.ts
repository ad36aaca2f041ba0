import type { WebSocket } from '@fastify/websocket';
import type { ClientFrame, ServerFrame } from '../src/records';
import { toText } from './core/answers';
import { isVaried } from './core/varied';
import { showRoom } from './world/rooms';
import type { Room } from './world/types';
import type { World } from './world/world';

/** The phones of one member, each with the rooms that it shows. */
type Phones = Map<WebSocket, Set<Room>>;
type Held = { userId: number; frame: ServerFrame }[];

/** The live sockets of all members. */
export function createSockets() {
  const open = new Map<number, Phones>();
  let held: Held | undefined;

  const push = (userId: number, frame: ServerFrame) => {
    if (held) held.push({ userId, frame });
    else for (const socket of open.get(userId)?.keys() ?? []) socket.send(toText(frame));
  };
  return {
    push,
    /** Whether this member has connected before, on any phone. */
    hasPhone: (userId: number): boolean => open.has(userId),
    /** Holds all frames back until `release`, to test responses that arrive before their frames. */
    hold: () => {
      held ??= [];
    },
    release: () => {
      const waiting = held ?? [];
      held = undefined;
      for (const { userId, frame } of waiting) push(userId, frame);
    },
    /**
     * Closes all sockets. Code 3000 makes the app renew its token; 1001 means that the service is
     * shutting down.
     */
    close: (code = 1001) => {
      for (const phones of open.values()) for (const socket of phones.keys()) socket.close(code);
    },
    join: (world: World, userId: number, socket: WebSocket, status = 200) => {
      const phones: Phones = open.get(userId) ?? new Map();
      const rooms = new Set<Room>();
      open.set(userId, phones.set(socket, rooms));
      const setPresence = (room: Room, isComing: boolean) => {
        if (isComing) rooms.add(room);
        else rooms.delete(room);
        // Another phone of the member may still show the room.
        const isPresent = [...phones.values()].some((shown) => shown.has(room));
        if (isPresent) room.present.add(userId);
        else room.present.delete(userId);
      };
      socket.on('close', () => {
        phones.delete(socket);
        for (const room of rooms) setPresence(room, false);
      });
      socket.on('message', (data: Buffer) =>
        read(world, userId, { push, setPresence }, data.toString()),
      );
      socket.send(JSON.stringify({ type: 'subscription', status } satisfies ServerFrame));
    },
  };
}

type SocketActions = {
  push: (userId: number, frame: ServerFrame) => void;
  setPresence: (room: Room, isPresent: boolean) => void;
};

function read(
  world: World,
  userId: number,
  { push, setPresence }: SocketActions,
  text: string,
): void {
  const frame = parse(text);
  if (!frame || !('room_id' in frame)) return;
  const room = world.rooms.find(({ id }) => id === Number(frame.room_id));
  if (!room?.members.has(userId)) return;
  const lastRead = room.read.get(userId) ?? 0;
  room.read.set(userId, room.messages.at(-1)?.id ?? 0);
  const seen = { room_id: room.id, last_read_message_id: lastRead };
  const { type } = frame;
  const isComing = type === 'room_join' || type === 'crewchat_room_join';
  setPresence(room, isComing);
  if (isComing) push(userId, { type, ...seen });
  for (const id of room.members) {
    if (id === userId) continue;
    push(id, { type: isComing ? 'user_entered' : 'user_left', ...seen, user_id: userId });
  }
  if (!isVaried()) showRoom(world, room, [userId]);
}

function parse(text: string): ClientFrame | undefined {
  try {
    const frame = JSON.parse(text);
    return typeof frame === 'object' && frame ? frame : undefined;
  } catch {
    return undefined;
  }
}
