import { StyleSheet, View } from 'react-native';
import { Star } from '@/components/trade/Star';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { ratingAfterTap } from './reviewForm';

const places = [1, 2, 3, 4, 5];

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
    <View style={styles.row} accessibilityLabel={labels.rating(rating.toFixed(1))}>
      {places.map((place) => (
        <Pressable
          key={place}
          accessibilityRole="button"
          accessibilityLabel={labels.stars(place)}
          disabled={!onChange}
          onPress={() => onChange?.(ratingAfterTap(rating, place))}
        >
          <Star rating={rating} place={place} size={44} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 4, paddingVertical: 20 },
});
