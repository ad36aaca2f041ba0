import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { Drawing, type DrawingName } from '../drawing/Drawing';
import { Image } from './Image';

type ImageOrDrawingProps = {
  source?: { uri?: string };
  drawing: DrawingName;
  style?: StyleProp<ViewStyle>;
};

/** A record's picture, or an illustration if there is none or it fails to load. */
export function ImageOrDrawing({ source, drawing, style }: ImageOrDrawingProps) {
  const address = source?.uri || '';
  const [failed, setFailed] = useState('');
  return (
    <View style={[styles.box, style]}>
      {address === failed && <Drawing name={drawing} size="50%" />}
      <Image
        source={source}
        style={StyleSheet.absoluteFill}
        onLoad={() => setFailed('')}
        onError={() => setFailed(address)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
});
