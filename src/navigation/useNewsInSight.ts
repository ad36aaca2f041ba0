import { useNavigation } from '@react-navigation/native';
import type { MadeKind } from '@/stores/changes';
import { useNews } from '@/stores/useNews';

/** Acts when such a record is made, or moves on, while this screen is seen. */
export function useNewsInSight(kind: MadeKind, act: () => void): void {
  const navigation = useNavigation();
  useNews('made', (made) => {
    if (made === kind && navigation.isFocused()) act();
  });
}
