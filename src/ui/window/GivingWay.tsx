import { useWindowDimensions, View, type ViewProps } from 'react-native';
import { useKeyboard } from './useKeyboard';

/** The height that a field and what it is about need above a keyboard, with the usual text size. */
const ENOUGH = 320;

/**
 * Secondary content that is hidden while a keyboard leaves too little room for it, on small phones
 * or with large texts.
 */
export function GivingWay({ style, ...props }: ViewProps) {
  const keyboard = useKeyboard();
  const { height, fontScale } = useWindowDimensions();
  const isHidden = keyboard > 0 && height - keyboard < ENOUGH * fontScale;
  return <View {...props} style={[style, isHidden && { display: 'none' }]} />;
}
