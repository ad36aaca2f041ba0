import { memoryStorage } from './memoryStorage';

/** A browser has no encrypted store: credentials live as long as their tab. */
const texts = typeof document === 'undefined' ? memoryStorage() : sessionStorage;

export const secureStore = {
  get: async (key: string): Promise<string | null> => texts.getItem(key),
  set: async (key: string, value: string): Promise<void> => texts.setItem(key, value),
  remove: async (key: string): Promise<void> => texts.removeItem(key),
};
