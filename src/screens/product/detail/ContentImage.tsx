import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { AutoScaleImage } from './AutoScaleImage';
import type { ContentImageRow, ContentImages } from './useContentImages';

type ContentImageProps = { row: ContentImageRow; width: number; images: ContentImages };

/** One of the long pictures, cropped at the bottom while they are folded. */
export function ContentImage({ row: { url, shown }, width, images }: ContentImageProps) {
  return (
    <View style={shown !== 'whole' && { height: shown, overflow: 'hidden' }}>
      <AutoScaleImage
        source={{ uri: url }}
        style={{ width }}
        getSize={(size) => images.setSize(url, size)}
      />
    </View>
  );
}

/** The button that folds and unfolds the pictures. It overlaps their end while they are folded. */
export function FoldButton({ images, onPress }: { images: ContentImages; onPress: () => void }) {
  const { isFolded, foldableHeight } = images;
  if (foldableHeight === 0) return null;
  return (
    <View style={isFolded && styles.over}>
      {isFolded && (
        <LinearGradient colors={[colors.$white_a0, colors.$white]} style={styles.fading} />
      )}
      <View style={styles.ground}>
        <Pressable
          accessibilityRole="button"
          aria-expanded={!isFolded}
          style={styles.button}
          onPress={onPress}
        >
          <CustomText fontWeight="medium" style={typeScale.row}>
            {isFolded ? strings.expand_detail_info : strings.close_detail_info}
          </CustomText>
          <Icon name={isFolded ? 'chevronDown' : 'chevronUp'} size={20} />
        </Pressable>
      </View>
    </View>
  );
}

const FADING = 60;
const OVERLAP = 40;

const styles = StyleSheet.create({
  over: { marginTop: -FADING - OVERLAP },
  fading: { height: FADING },
  ground: { paddingHorizontal: 20, paddingVertical: 8, backgroundColor: colors.$white },
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderColor: colors.$gray40,
    borderRadius: 4,
  },
});
