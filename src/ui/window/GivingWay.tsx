import { useWindowDimensions, View, type ViewProps } from 'react-native';
import { useTextScale } from '../basic/largeTexts';
import { useKeyboard } from './useKeyboard';

/** The height that a field and what it is about need above a keyboard, with the usual text size. */
const ENOUGH = 320;

/**
 * Whether a keyboard leaves too little room for secondary content, on small phones or with large
 * texts. Only notices keyboards that open later than the component.
 */
export function useIsCramped(): boolean {
  const keyboard = useKeyboard();
  const enough = ENOUGH * useTextScale();
  return useWindowDimensions().height - keyboard < enough && keyboard > 0;
}

/** Secondary content that is hidden while there is too little room for it. */
export function GivingWay({ style, ...props }: ViewProps) {
  const isHidden = useIsCramped();
  return <View {...props} style={[style, isHidden && { display: 'none' }]} />;
}
