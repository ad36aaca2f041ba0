import { useNavigation } from '@react-navigation/native';
import { useAppForeground } from '@/stores/useAppForeground';

/** Calls `act` when the app returns to the foreground, if this screen has the focus. */
export function useForegroundWhenFocused(act: () => void): void {
  const navigation = useNavigation();
  useAppForeground(() => {
    if (navigation.isFocused()) act();
  });
}
