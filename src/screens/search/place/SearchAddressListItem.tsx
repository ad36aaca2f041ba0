import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { placeDetail, placeLabel } from '@/foundation/place';
import type { Place } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** A search result: a place with its address. */
export function SearchAddressListItem({
  data,
  handlePressBtnAddress,
}: {
  data: Place;
  handlePressBtnAddress: (place: Place) => void;
}) {
  const detail = placeDetail(data);
  return (
    <Pressable
      accessibilityRole="button"
      feedback="highlight"
      style={styles.row}
      onPress={() => handlePressBtnAddress(data)}
    >
      <CustomText fontWeight="medium" style={typeScale.row}>
        {placeLabel(data)}
      </CustomText>
      {Boolean(detail) && <CustomText style={styles.detail}>{detail}</CustomText>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 76,
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: 20,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
  detail: { ...typeScale.body, color: colors.$txt_secondary },
});
