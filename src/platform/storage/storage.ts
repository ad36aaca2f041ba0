import AsyncStorage from '@react-native-async-storage/async-storage';

/** The phone's unencrypted key-value store. Never put secrets here. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  multiGet: async <Key extends string>(
    keys: readonly Key[],
  ): Promise<Record<Key, string | null>> => {
    const pairs = await AsyncStorage.multiGet(keys);
    return Object.fromEntries(pairs) as Record<Key, string | null>;
  },
  multiRemove: (keys: readonly string[]): Promise<void> => AsyncStorage.multiRemove(keys),
};
