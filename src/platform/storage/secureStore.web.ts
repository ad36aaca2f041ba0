import { tabStorage } from './tabStorage';

const texts = tabStorage();

/** Apart from the plain store, since the start moves credentials that it finds there. */
const place = (key: string) => `secure:${key}`;

/** Browsers have no encrypted store: credentials are kept like everything else. */
export const secureStore = {
  get: async (key: string): Promise<string | null> => texts.getItem(place(key)),
  set: async (key: string, value: string): Promise<void> => texts.setItem(place(key), value),
  remove: async (key: string): Promise<void> => texts.removeItem(place(key)),
};
