import { tabStorage } from './tabStorage';

const texts = tabStorage();

export const storage = {
  get: async (key: string): Promise<string | null> => texts.getItem(key),
  set: async (key: string, value: string): Promise<void> => texts.setItem(key, value),
  remove: async (key: string): Promise<void> => texts.removeItem(key),
  multiGet: async <Key extends string>(keys: readonly Key[]): Promise<Record<Key, string | null>> =>
    Object.fromEntries(keys.map((key) => [key, texts.getItem(key)])) as Record<Key, string | null>,
  multiRemove: async (keys: readonly string[]): Promise<void> => {
    for (const key of keys) texts.removeItem(key);
  },
};
