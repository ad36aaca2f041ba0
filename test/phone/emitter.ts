import { toApp } from './engine';
import { inApp } from './thread';

type Listener = (event: unknown) => void;

/** What Expo's modules and players have in common: they tell the app of events. */
export class Emitter {
  private listeners = new Map<string, Set<Listener>>();
  addListener(event: string, listener: Listener) {
    const all = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, all.add(listener));
    return { remove: () => all.delete(listener) };
  }
  emit(event: string, body: object) {
    // Who listens is only looked up in the app's turn (EventEmitter.cpp).
    inApp(() => {
      for (const listener of [...(this.listeners.get(event) ?? [])]) listener(toApp(body));
    });
  }
}
