import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { colors } from '@/foundation/colors';
import { ratingAfterTap } from './reviewForm';

const stars = [1, 2, 3, 4, 5];

/** Large stars to tap, in halves. */
export function ReviewStars({
  rating,
  onChange,
}: {
  rating: number;
  /** Without it they only show. */
  onChange?: (rating: number) => void;
}) {
  return (
    <View style={styles.row} accessibilityLabel={`별점 ${rating.toFixed(1)}`}>
      {stars.map((star) => (
        <Pressable
          key={star}
          accessibilityRole="button"
          accessibilityLabel={`별 ${star}개`}
          disabled={!onChange}
          onPress={() => onChange?.(ratingAfterTap(rating, star))}
        >
          <Icon name="starFilled" size={44} color={colors.$gray30} />
          {rating >= star - 0.5 && (
            <Icon
              name={rating >= star ? 'starFilled' : 'starHalf'}
              size={44}
              color={colors.$sunrise_orange_50}
              style={StyleSheet.absoluteFill}
            />
          )}
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 4, paddingVertical: 20 },
});
