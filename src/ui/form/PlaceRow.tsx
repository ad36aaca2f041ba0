import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { placeDetail, placeLabel } from '@/foundation/place';
import { strings } from '@/foundation/strings';
import type { Place } from '@/records';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { formLine } from './FormRow';

type PlaceRowProps = { place?: Place; onPress: () => void; onClear: () => void };

/** The chosen place with a remove button, or a button that opens the search. */
export function PlaceRow({ place, onPress, onClear }: PlaceRowProps) {
  const label = (place && placeLabel(place)) || strings.location_add;
  const detail = place && placeDetail(place);
  return (
    <View style={formLine}>
      <Pressable accessibilityRole="button" style={styles.texts} onPress={onPress}>
        <CustomText
          fontWeight={place ? 'bold' : 'medium'}
          style={typeScale.row}
          props={{ numberOfLines: 1 }}
        >
          {label}
        </CustomText>
        {Boolean(detail) && (
          <CustomText style={styles.detail} props={{ numberOfLines: 1 }}>
            {detail}
          </CustomText>
        )}
      </Pressable>
      {place ? (
        <IconButton
          name="clear"
          size={20}
          color={colors.$gray40}
          label={`${label} ${labels.delete}`}
          onPress={onClear}
        />
      ) : (
        <Icon name="chevronRight" size={20} color={colors.$gray60} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, minHeight: 44, justifyContent: 'center', paddingVertical: 8 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
});
