import { leave } from '@/navigation/moves';
import { HEADER_EDGE } from './headerEdge';
import { IconButton } from './IconButton';
import { labels } from './labels';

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
      // The arrow stands in the middle of its icon.
      style={{ marginLeft: HEADER_EDGE - 6 }}
    />
  );
}
