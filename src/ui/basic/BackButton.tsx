import { leave } from '@/navigation/moves';
import { IconButton } from './IconButton';
import { labels } from './labels';

/** The way back, at the top left of every pushed screen. It acts on touch. */
export function BackButton({
  icon = 'back',
  onPress = () => leave(),
}: {
  icon?: 'back' | 'close';
  onPress?: () => void;
}) {
  return <IconButton isInstant name={icon} size={32} label={labels[icon]} onPress={onPress} />;
}
