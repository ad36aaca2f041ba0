import { leave } from '@/navigation/moves';
import { IconButton } from './IconButton';
import { labels } from './labels';

/** The back button at the top left of pushed screens. It acts on touch-down. */
export function BackButton({
  icon = 'back',
  onPress = () => leave(),
}: {
  icon?: 'back' | 'close';
  onPress?: () => void;
}) {
  return <IconButton isInstant name={icon} size={32} label={labels[icon]} onPress={onPress} />;
}
