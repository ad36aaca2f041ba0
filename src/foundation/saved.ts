import { AppState } from 'react-native';
import { credentials } from '@/platform/storage/secure';
import { storage } from '@/platform/storage/storage';
import {
  keysRemovedWith,
  type ResetStore,
  restoredKeys,
  type StorageKey,
  type StoredValues,
  storedValues,
} from './storageKeys';

// What the app keeps across restarts. None of these functions ever fails: a read that fails is an
// absent value, a write that fails leaves the last one. So nobody has to wait for a write.

const isSecret = (key: StorageKey) => storedValues[key].secret === true;
const placeOf = (key: StorageKey) => (isSecret(key) ? credentials : storage);
const nothing = () => null;

export async function readSaved<Key extends StorageKey>(
  key: Key,
): Promise<StoredValues[Key] | undefined> {
  return parsed(key, await placeOf(key).get(key).catch(nothing));
}

export async function save<Key extends StorageKey>(
  key: Key,
  value: StoredValues[Key],
): Promise<void> {
  try {
    await placeOf(key).set(key, storedValues[key].form.write(value));
  } catch {
    // The last value stays.
  }
}

/** Milliseconds between two writes of the same long list. The first comes after the start is over. */
const CALM = 10_000;
const waiting = new Map<StorageKey, () => void>();

const FRAME = 17;

/** Writing a long list takes longer than a frame, and whoever scrolls just then would feel it. */
function whenNothingMoves(act: () => void): void {
  if (typeof requestIdleCallback === 'undefined') {
    act();
    return;
  }
  requestIdleCallback((idle) => {
    // So much time is left only when no frame is to come.
    if (idle.timeRemaining() > FRAME) act();
    else setTimeout(() => whenNothingMoves(act), 1_000);
  });
}

// Whoever leaves the app may not come back to it.
AppState.addEventListener('change', (state) => {
  if (state === 'active') return;
  for (const [key, write] of waiting) {
    write();
    waiting.set(key, () => undefined);
  }
});

/** For a long list that changes often and can be loaded again: only its newest state is written. */
export function saveThrottled<Key extends StorageKey>(key: Key, value: StoredValues[Key]): void {
  if (!waiting.has(key)) {
    const write = () => {
      waiting.get(key)?.();
      waiting.delete(key);
    };
    setTimeout(() => whenNothingMoves(write), CALM);
  }
  waiting.set(key, () => save(key, value));
}

export async function forget(...keys: StorageKey[]): Promise<void> {
  // What still waits must not come after it.
  for (const key of keys) if (waiting.has(key)) waiting.set(key, () => undefined);
  await Promise.all([
    storage.multiRemove(keys.filter((key) => !isSecret(key))).catch(nothing),
    ...keys.filter(isSecret).map((key) => credentials.remove(key).catch(nothing)),
  ]);
}

/** Removes what must not outlive the session, store by store as each is reset. */
export function forgetWith(store: ResetStore): Promise<void> {
  return forget(...keysRemovedWith(store));
}

/** Everything that the start needs, with one look into the plain store. */
export async function restoreSaved(): Promise<Partial<StoredValues>> {
  const texts = await storage.multiGet(restoredKeys).catch(nothing);
  const values = await Promise.all(
    restoredKeys.map(async (key) => {
      // One value that can't be read (Android has a limit) must not take the others with it.
      const text = texts ? texts[key] : await storage.get(key).catch(nothing);
      return [key, parsed(key, isSecret(key) ? await movedSecret(key, text) : text)];
    }),
  );
  return Object.fromEntries(values);
}

function parsed<Key extends StorageKey>(
  key: Key,
  text: string | null,
): StoredValues[Key] | undefined {
  return text === null ? undefined : storedValues[key].form.read(text);
}

/** Older versions kept the tokens in the plain store; what is found there moves. */
async function movedSecret(key: StorageKey, plainText: string | null): Promise<string | null> {
  const text = await credentials.get(key).catch(nothing);
  if (plainText === null) return text;
  try {
    if (text === null) await credentials.set(key, plainText);
    await storage.remove(key);
  } catch {
    // It stays where it is until the next start.
  }
  return text ?? plainText;
}
