import { AppState } from 'react-native';
import { logError } from '@/platform/log';
import { credentials } from '@/platform/storage/secure';
import { storage } from '@/platform/storage/storage';
import { whenIdle } from './schedule';
import {
  cachedKeys,
  keysRemovedWith,
  type ResetStore,
  restoredKeys,
  type StorageKey,
  type StoredValues,
  storedValues,
} from './storageKeys';
import { crashlyticsErrorTrack } from './tracking/tracking';

// Values that the app keeps across restarts. None of these functions ever rejects: a failed read
// returns undefined, a failed write keeps the last value and is reported. So callers needn't await
// writes.

const isSecret = (key: StorageKey) => storedValues[key].secret === true;
const placeOf = (key: StorageKey) => (isSecret(key) ? credentials : storage);
const nothing = () => null;

/** Counts how often each value was saved or removed. */
const changes = new Map<StorageKey, number>();
const countChange = (key: StorageKey): number => {
  const count = (changes.get(key) ?? 0) + 1;
  changes.set(key, count);
  return count;
};

export async function readSaved<Key extends StorageKey>(
  key: Key,
): Promise<StoredValues[Key] | undefined> {
  return parsed(key, await placeOf(key).get(key).catch(nothing));
}

export async function save<Key extends StorageKey>(
  key: Key,
  value: StoredValues[Key],
): Promise<void> {
  const { codec, cached, secret } = storedValues[key];
  const write = async () => placeOf(key).set(key, codec.write(value));
  const change = countChange(key);
  if ((await succeeds(write)) || cached) return;
  // Android refuses all writes while its storage is full. Tokens are stored elsewhere.
  const hasRoom = !secret && (await succeeds(() => storage.multiRemove(cachedKeys)));
  // Meanwhile a sign-out may have removed the value, or a newer one was saved.
  if (changes.get(key) !== change) return;
  if (!hasRoom || !(await succeeds(write))) reportRefusal(key);
}

const succeeds = (step: () => Promise<unknown>): Promise<boolean> =>
  step().then(
    () => true,
    () => false,
  );

/** Without the system's error, which may contain the value. */
function reportRefusal(key: StorageKey): void {
  const message = `${key} could not be saved`;
  logError(message);
  crashlyticsErrorTrack(new Error(message));
}

/**
 * Milliseconds between two writes of the same key. The first write is delayed too, until the start
 * is over.
 */
const WRITE_INTERVAL = 10_000;
const waiting = new Map<StorageKey, () => void>();

// In the background the system may end the app at any time: write what still waits.
AppState.addEventListener('change', (state) => {
  if (state === 'active') return;
  for (const [key, write] of waiting) {
    write();
    waiting.set(key, () => undefined);
  }
});

/**
 * Throttled `save` for long lists that change often and can be loaded again: only the newest state
 * is written.
 */
export function saveThrottled<Key extends StorageKey>(key: Key, value: StoredValues[Key]): void {
  if (!waiting.has(key)) {
    const write = () => {
      waiting.get(key)?.();
      waiting.delete(key);
    };
    setTimeout(() => whenIdle(write), WRITE_INTERVAL);
  }
  waiting.set(key, () => save(key, value));
}

export async function forget(...keys: StorageKey[]): Promise<void> {
  // A throttled write must not bring the value back.
  for (const key of keys) {
    countChange(key);
    if (waiting.has(key)) waiting.set(key, () => undefined);
  }
  await Promise.all([
    storage.multiRemove(keys.filter((key) => !isSecret(key))).catch(nothing),
    ...keys.filter(isSecret).map((key) => credentials.remove(key).catch(nothing)),
  ]);
}

/** Removes the values that belong to a store's session; called when that store is reset. */
export function forgetWith(store: ResetStore): Promise<void> {
  return forget(...keysRemovedWith(store));
}

/**
 * Reads all values that the start needs, in a single call to the plain store. The result has no key
 * for a value that can't be read now.
 */
export async function restoreSaved(): Promise<Partial<StoredValues>> {
  const texts = await storage.multiGet(restoredKeys).catch(nothing);
  const values = await Promise.all(
    restoredKeys.map(async (key) => {
      try {
        // Android can't read a value above its size limit: read one by one, so that only that value
        // is lost.
        const text = texts ? texts[key] : await storage.get(key);
        return { [key]: parsed(key, isSecret(key) ? await movedSecret(key, text) : text) };
      } catch {
        return {};
      }
    }),
  );
  return Object.assign({}, ...values);
}

function parsed<Key extends StorageKey>(
  key: Key,
  text: string | null,
): StoredValues[Key] | undefined {
  return text === null ? undefined : storedValues[key].codec.read(text);
}

/** Migrates tokens from the plain store, where older versions of the app kept them. */
async function movedSecret(key: StorageKey, plainText: string | null): Promise<string | null> {
  if (plainText === null) return credentials.get(key);
  const text = await credentials.get(key).catch(nothing);
  try {
    if (text === null) await credentials.set(key, plainText);
    await storage.remove(key);
  } catch {
    // The next start tries again.
  }
  return text ?? plainText;
}
