import { tabStorage } from './tabStorage';

/** Browsers have no encrypted store: credentials are kept like everything else. */
const texts = tabStorage();

export const secureStore = {
  get: async (key: string): Promise<string | null> => texts.getItem(key),
  set: async (key: string, value: string): Promise<void> => texts.setItem(key, value),
  remove: async (key: string): Promise<void> => texts.removeItem(key),
};
