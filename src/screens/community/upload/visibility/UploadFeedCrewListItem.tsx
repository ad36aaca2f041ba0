/*
 * Draws one crew as a row of a single-choice list: cover thumbnail, title and a mark for the
 * selection. The row keeps no state: the parent passes `isSelected` and `isDisabled`, and a press
 * hands it the whole crew record, not just the id. Disabling dims the picture and the title and
 * removes the mark.
 */
import { StyleSheet } from 'react-native';
import { coverOf } from '@/components/crew/crewRecord';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

type UploadFeedCrewListItemProps = {
  data: CrewData;
  isSelected: boolean;
  /**
   * Hides the mark even when the row is selected; the bold title and `aria-checked` still follow
   * `isSelected`.
   */
  isDisabled: boolean;
  handlePressBtnCrewListItem: (crew: CrewData) => void;
};

/** A crew to post in. */
export function UploadFeedCrewListItem({
  data,
  isSelected,
  isDisabled,
  handlePressBtnCrewListItem,
}: UploadFeedCrewListItemProps) {
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={data.title}
      aria-checked={isSelected}
      disabled={isDisabled}
      feedback="highlight"
      style={styles.row}
      onPress={() => handlePressBtnCrewListItem(data)}
    >
      <Image
        source={{ uri: getThumbnailUrl(coverOf(data), 100) }}
        style={[styles.picture, isDisabled && { opacity: 0.5 }]}
      />
      <CustomText
        fontWeight={isSelected ? 'bold' : 'regular'}
        style={[styles.title, isDisabled && { color: colors.$txt_disabled }]}
        props={{ numberOfLines: 1 }}
      >
        {data.title}
      </CustomText>
      {!isDisabled && <Icon name={isSelected ? 'selected' : 'unselected'} size={28} />}
    </Pressable>
  );
}

/**
 * `flex: 1` gives the title the width left over, so a long one is cut to its single line and the
 * mark stays at the right edge.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
  },
  picture: { width: 32, height: 32, borderRadius: 4, backgroundColor: colors.$gray10 },
  title: { ...typeScale.row, flex: 1 },
});
