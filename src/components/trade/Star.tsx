import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Icon } from '@/ui/basic/Icon';

type StarProps = {
  rating: number;
  /** Position among the five stars, from 1. */
  place: number;
  size: number;
};

/** One star of a rating, empty, half or full: 4.3 shows four full stars. */
export function Star({ rating, place, size }: StarProps) {
  const half = rating === place - 0.5 ? 'starHalf' : undefined;
  const lit = rating >= place ? 'starFilled' : half;
  return (
    <View>
      <Icon name="starFilled" size={size} color={colors.$gray30} />
      {lit && (
        <Icon
          name={lit}
          size={size}
          color={colors.$sunrise_orange_50}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}
