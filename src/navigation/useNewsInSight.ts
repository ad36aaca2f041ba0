import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type MadeKind, subscribe } from '@/stores/changes';
import { useStore } from '@/stores/root';

/** Acts when such a record is made, or moves on, while this screen is seen. */
export function useNewsInSight(kind: MadeKind, act: () => void): void {
  const store = useStore();
  const navigation = useNavigation();
  const hear = useEvent((made: MadeKind) => {
    if (made === kind && navigation.isFocused()) act();
  });
  useEffect(() => subscribe(store, { made: hear }), [store]);
}
