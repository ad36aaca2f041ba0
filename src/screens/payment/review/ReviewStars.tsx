import { StyleSheet, View } from 'react-native';
import { Star } from '@/components/trade/Star';
import { announce } from '@/platform/announce';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { isLastLit, ratingAfterTap } from './reviewForm';

const places = [1, 2, 3, 4, 5];

/** Large stars for a rating in halves. */
export function ReviewStars({
  rating,
  onChange,
}: {
  rating: number;
  /** Without it the rating is read-only. */
  onChange?: (rating: number) => void;
}) {
  const ratingLabel = (score: number) => labels.rating(score.toFixed(1));
  return (
    <View
      accessible={!onChange}
      accessibilityRole={onChange ? 'radiogroup' : 'image'}
      accessibilityLabel={ratingLabel(rating)}
      style={styles.row}
    >
      {places.map((place) => (
        <Pressable
          key={place}
          accessible={Boolean(onChange)}
          accessibilityRole="radio"
          // The second tap on a star leaves half of it.
          acceptsSecondTap
          accessibilityLabel={labels.stars(isLastLit(rating, place) ? rating : place)}
          aria-checked={isLastLit(rating, place)}
          disabled={!onChange}
          onPress={() => {
            const next = ratingAfterTap(rating, place);
            onChange?.(next);
            announce(ratingLabel(next));
          }}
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
