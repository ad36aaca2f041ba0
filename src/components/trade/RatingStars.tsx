import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { typeScale } from '../basic/typeScale';

const stars = [1, 2, 3, 4, 5];

/** Only halves show as such: 4.3 has four stars. */
export function RatingStars({ rating }: { rating: number }) {
  const score = rating.toFixed(1);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`별점 ${score}`}
      style={styles.row}
    >
      <View style={styles.stars}>
        {stars.map((star) => (
          <View key={star}>
            <Icon name="starFilled" size={20} color={colors.$gray30} />
            {rating >= star - 0.5 && (rating >= star || rating === star - 0.5) && (
              <Icon
                name={rating >= star ? 'starFilled' : 'starHalf'}
                size={20}
                color={colors.$sunrise_orange_50}
                style={StyleSheet.absoluteFill}
              />
            )}
          </View>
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
