/*
 * Replaces time and sockets with objects that a test controls. The clock keeps its timers in a
 * list, and `move` runs the due ones in order. Each fake socket is recorded when the connection
 * creates it, and its methods call the handlers that the connection has set on it.
 */
import { vi } from 'vitest';
import type { Clock } from './clock';

/** A clock that only advances by `move`. */
export function createTestClock() {
  let now = 0;
  let timers: { at: number; every?: number; step: () => void }[] = [];
  const set = (ms: number, step: () => void, every?: number) => {
    const timer = { at: now + ms, every, step };
    timers.push(timer);
    return () => {
      timers = timers.filter((each) => each !== timer);
    };
  };
  const clock: Clock = {
    after: (ms, step) => set(ms, step),
    every: (ms, step) => set(ms, step, ms),
  };
  /** Lets pending responses arrive before and after each timer. */
  const settle = () => new Promise((resolve) => setTimeout(resolve, 0));
  return {
    ...clock,
    async move(ms: number) {
      const end = now + ms;
      await settle();
      for (;;) {
        // Searched again after each step, since a step may add or cancel timers.
        const next = timers.filter(({ at }) => at <= end).sort((a, b) => a.at - b.at)[0];
        if (!next) break;
        // Set before the step, so that timers it starts count from this moment and may still fall
        // within the same move.
        now = next.at;
        // A repeating timer stays in the list: one for every 30,000 ms moves from 30,000 to
        // 60,000.
        if (next.every) next.at += next.every;
        else timers = timers.filter((each) => each !== next);
        next.step();
        await settle();
      }
      now = end;
    },
  };
}

/** Fake sockets, which a test opens, feeds and closes. */
export function createTestSockets() {
  const sockets: TestSocket[] = [];
  return {
    sockets,
    last: () => sockets.at(-1) as TestSocket,
    create: (address: string) => {
      const socket = new TestSocket(address);
      sockets.push(socket);
      return socket as unknown as WebSocket;
    },
  };
}

class TestSocket {
  readyState = 0;
  onopen: (() => void) | null = null;
  onclose: ((event: { code: number }) => void) | null = null;
  onmessage: ((event: { data: string }) => void) | null = null;
  send = vi.fn();
  /**
   * Only records the call: `readyState` stays, and `onclose` runs only through `end`.
   */
  close = vi.fn();
  constructor(readonly address: string) {}

  accept(status = 200): void {
    this.readyState = 1;
    this.onopen?.();
    this.receive({ type: 'subscription', status });
  }
  receive(frame: object | string): void {
    this.onmessage?.({ data: typeof frame === 'string' ? frame : JSON.stringify(frame) });
  }
  end(code: number): void {
    this.readyState = 3;
    this.onclose?.({ code });
  }
}
