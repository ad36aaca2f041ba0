/*
 * Shows the date of a row's message when `startsDay` says that the row opens a day, and nothing
 * otherwise.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getStringDate } from '@/foundation/format/date';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { type ChatRow, startsDay } from '../list/chatRows';

/** The date above the first message of a day. */
export function DayDivider({ row }: { row: ChatRow }) {
  if (!startsDay(row)) return null;
  return (
    <CustomText style={[styles.date, !row.older && styles.first]}>
      {getStringDate(row.message.created_at, true)}
    </CustomText>
  );
}

/**
 * `first` is applied to a row with no older one, so the top margin of 20 drops to 0 there.
 */
const styles = StyleSheet.create({
  date: {
    ...typeScale.detail,
    marginTop: 20,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
  first: { marginTop: 0 },
});
