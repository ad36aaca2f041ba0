import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/ui/basic/CustomText';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { Star } from './Star';

const places = [1, 2, 3, 4, 5];

/** A rating as stars and number. */
export function RatingStars({ rating }: { rating: number }) {
  const score = rating.toFixed(1);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={labels.rating(score)}
      style={styles.row}
    >
      <View style={styles.stars}>
        {places.map((place) => (
          <Star key={place} rating={rating} place={place} size={20} />
        ))}
      </View>
      <CustomText fontWeight="bold" style={typeScale.card}>
        {score}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stars: { flexDirection: 'row', gap: 2 },
});
