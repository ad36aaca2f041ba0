import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** The system's encrypted store. Use it through `credentials`, which keeps writes in order. */
export const secureStore = {
  get: (key: string): Promise<string | null> => getItemAsync(key),
  set: (key: string, value: string): Promise<void> => setItemAsync(key, value),
  remove: (key: string): Promise<void> => deleteItemAsync(key),
};
