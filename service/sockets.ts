import type { WebSocket } from '@fastify/websocket';
import type { ClientFrame, ServerFrame } from '../src/api/types';
import type { World } from './world/world';

/** The live sockets, by whose they are. */
export function createSockets() {
  const open = new Map<number, Set<WebSocket>>();
  const push = (userId: number, frame: ServerFrame) => {
    for (const socket of open.get(userId) ?? []) socket.send(JSON.stringify(frame));
  };
  return {
    push,
    count: () => [...open.values()].reduce((sum, sockets) => sum + sockets.size, 0),
    /** Ends all connections, as when the network goes away. */
    close: (code = 1001) => {
      for (const sockets of open.values()) for (const socket of sockets) socket.close(code);
    },
    join: (userId: number, socket: WebSocket, world: World) => {
      const sockets = open.get(userId) ?? new Set();
      open.set(userId, sockets.add(socket));
      socket.on('close', () => sockets.delete(socket));
      socket.send(JSON.stringify({ type: 'subscription', status: 200 } satisfies ServerFrame));
      socket.on('message', (data: Buffer) => {
        const frame = parse(data);
        if (frame?.type !== 'room_join' && frame?.type !== 'crewchat_room_join') return;
        const room = world.rooms.find(({ id }) => id === Number(frame.room_id));
        if (!room) return;
        const lastRead = room.read.get(userId) ?? 0;
        room.read.set(userId, room.messages.at(-1)?.id ?? 0);
        const { id } = room;
        push(userId, { type: frame.type, room_id: id, last_read_message_id: lastRead });
        for (const member of room.members) {
          if (member === userId) continue;
          push(member, {
            type: 'user_entered',
            room_id: id,
            last_read_message_id: lastRead,
            user_id: userId,
          });
        }
      });
    },
  };
}

function parse(data: Buffer): ClientFrame | undefined {
  try {
    return JSON.parse(data.toString());
  } catch {
    return undefined;
  }
}
