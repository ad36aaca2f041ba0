import { useNavigation } from '@react-navigation/native';
import { useAppForeground } from '@/stores/useAppForeground';

/** Acts when the user comes back to the app and finds this screen; others act once they are seen. */
export function useForegroundWhenFocused(act: () => void): void {
  const navigation = useNavigation();
  useAppForeground(() => {
    if (navigation.isFocused()) act();
  });
}
