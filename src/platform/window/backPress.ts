import { BackHandler } from 'react-native';

/**
 * Android's back key. The listener returns whether it has handled the press. Returns the function
 * that unsubscribes.
 */
export function onBackPress(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
