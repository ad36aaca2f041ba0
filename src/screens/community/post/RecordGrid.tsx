/*
 * Draws an activity's numbers as a bordered grid below a post. The weekly count comes first and is
 * a link to the writer's profile; the cells that `recordCells` makes from the sport's metrics
 * follow in the same wrapping row. The borders and widths of those cells depend on their index
 * alone.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { push } from '@/navigation/moves';
import type { FeedData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { recordCells } from './recordCells';
import type { PostPage } from './usePostPage';

/**
 * An activity record, two values in a row. The first one is the number of activities in that week.
 */
export function RecordGrid({ page, post }: { page: PostPage; post: FeedData }) {
  const { sport, isOwn } = page;
  // Without a sport there are no metrics, so the list is empty and the weekly count stands alone.
  const cells = recordCells(sport?.metrics, post.activity_stats);
  const openActivities = () => {
    // The post may have no writer id; a press then does nothing.
    const profileId = post.writer?.id;
    if (!profileId) return;
    const tabIndex = isOwn ? 3 : 2;
    push(SCREEN_PROFILE, { profileId, tabIndex, feedActivityId: sport?.id });
  };
  // The weekly cell takes the first place, so index 0 is at the right of the first row and index 1
  // starts the second. Even indexes are therefore right-hand cells and draw the divider at their
  // left edge. With four cells, index 3 is odd and last, so it is widened; with three, index 2
  // fills the second row.
  return (
    <View style={styles.grid}>
      <Pressable
        accessibilityRole="link"
        feedback="highlight"
        style={styles.cell}
        onPress={openActivities}
      >
        <CustomText style={styles.label}>{strings.weekly_activity}</CustomText>
        <CustomText fontWeight="bold" style={[typeScale.section, styles.link]}>
          {fillText(strings.up_count, getComma(post.activity_stats_count_of_week))}
        </CustomText>
      </Pressable>
      {cells.map(({ key, label, value }, index) => (
        <View
          key={key}
          style={[
            styles.cell,
            index > 0 && styles.lower,
            // A single last value takes the whole row.
            index % 2 === 1 && index === cells.length - 1 && styles.wide,
          ]}
        >
          {index % 2 === 0 && <View style={styles.divider} />}
          <CustomText style={styles.label}>{label}</CustomText>
          <CustomText fontWeight="bold" style={typeScale.section} props={{ numberOfLines: 1 }}>
            {value}
          </CustomText>
        </View>
      ))}
    </View>
  );
}

/**
 * Two cells of 50% fill a row and `flexWrap` moves the next one down. The divider is positioned
 * absolutely, so it takes no part in the cell's column and its `gap`; half its height of 24 as a
 * negative margin centres it.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginHorizontal: 20,
    marginBottom: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
    overflow: 'hidden',
  },
  cell: {
    width: '50%',
    minHeight: 72,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  lower: { borderTopWidth: 1, borderTopColor: colors.$border_2 },
  wide: { width: '100%' },
  divider: {
    position: 'absolute',
    left: 0,
    top: '50%',
    width: 1,
    height: 24,
    marginTop: -12,
    backgroundColor: colors.$border_2,
  },
  label: { ...typeScale.detail, color: colors.$txt_secondary },
  link: { textDecorationLine: 'underline' },
});
