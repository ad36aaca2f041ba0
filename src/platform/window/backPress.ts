import { BackHandler } from 'react-native';

/** Android's back key. The listener tells whether it has taken the press. Answers the way to stop. */
export function onBackPress(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
