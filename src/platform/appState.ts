import { AppState } from 'react-native';

/** Resolves once the app is in front, without a dialog of the system above it. */
export function whenActive(): Promise<void> {
  if (AppState.currentState === 'active') return Promise.resolve();
  return new Promise((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
}

let departures = 0;
AppState.addEventListener('change', (state) => {
  if (state !== 'active') departures += 1;
});

/** Grows whenever the user leaves the app or locks the phone. */
export const departureCount = () => departures;
