import type { NativeLibrary } from '../library';
import { locationPermission, toExpo } from '../permissions';

export const location: NativeLibrary = {
  expoModules: {
    ExpoLocation: {
      getForegroundPermissionsAsync: async () => toExpo(await locationPermission(false)),
      requestBackgroundPermissionsAsync: async () => toExpo(await locationPermission(true)),
      getLastKnownPositionAsync: async () => null,
      getCurrentPositionAsync: () =>
        new Promise((resolve, reject) =>
          navigator.geolocation.getCurrentPosition(
            ({ coords: { latitude, longitude } }) => resolve({ coords: { latitude, longitude } }),
            ({ message }) => reject(new Error(message)),
          ),
        ),
    },
  },
};
