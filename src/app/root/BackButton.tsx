import { Platform } from 'react-native';
import { IconButton } from '@/components/basic/IconButton';
import { labels } from '@/components/basic/labels';
import { leave } from '@/navigation/moves';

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
