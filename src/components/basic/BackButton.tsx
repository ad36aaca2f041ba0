import { Platform } from 'react-native';
import { leave } from '@/navigation/moves';
import { IconButton } from './IconButton';
import { labels } from './labels';

/** Phones leave 16 points beside it, browsers none. */
const START = Platform.OS === 'web' ? 14 : -2;

/** The way back that every pushed screen has at its top left. It acts on touch. */
export function BackButton({
  icon = 'back',
  onPress = () => leave(),
}: {
  icon?: 'back' | 'close';
  onPress?: () => void;
}) {
  return (
    <IconButton
      isInstant
      name={icon}
      size={32}
      label={labels[icon]}
      onPress={onPress}
      style={{ marginLeft: START }}
    />
  );
}
