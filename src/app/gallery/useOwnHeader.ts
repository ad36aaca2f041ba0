import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Hides the gallery's header on pages that render their own, as the app's screens do. */
export function useOwnHeader(): void {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ headerShown: false }), [navigation]);
}
