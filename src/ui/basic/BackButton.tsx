import { leave } from '@/navigation/moves';
import { IconButton } from './IconButton';
import { labels } from './labels';

/** The back button at the top left of pushed screens. It acts on touch-down. */
export function BackButton({
  icon = 'back',
  color,
  onPress = () => leave(),
}: {
  icon?: 'back' | 'close';
  color?: string;
  onPress?: () => void;
}) {
  return (
    <IconButton
      isInstant
      name={icon}
      size={32}
      color={color}
      label={labels[icon]}
      onPress={onPress}
    />
  );
}
