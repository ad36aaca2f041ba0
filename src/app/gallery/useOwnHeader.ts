import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** For a page that draws its own header, as the app's screens do. */
export function useOwnHeader(): void {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ headerShown: false }), [navigation]);
}
