import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Gives a page the header of the app's pushed screens, which they draw their own titles under. */
export function useAsPushed(): void {
  const navigation = useNavigation();
  useLayoutEffect(
    () => navigation.setOptions({ headerTransparent: true, headerTitle: () => null }),
    [navigation],
  );
}
