import { useNavigation } from '@react-navigation/native';
import { useAppReturn } from '@/stores/useAppReturn';

/** Acts when the user comes back to the app and finds this screen; others act once they are seen. */
export function useReturnInSight(act: () => void): void {
  const navigation = useNavigation();
  useAppReturn(() => {
    if (navigation.isFocused()) act();
  });
}
