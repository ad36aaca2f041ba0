/*
 * Draws one notice as a pressable row, with its title cut to one line and its date below. A press
 * hands the notice's id to the callback, which leaves the navigation to the list's screen.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getStringDate } from '@/foundation/format/date';
import type { Notice } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type NoticeListItemProps = { data: Notice; handlePressBtnNotice: (id: number) => void };

export const NoticeListItem = ({ data, handlePressBtnNotice }: NoticeListItemProps) => (
  <Pressable
    accessibilityRole="link"
    feedback="highlight"
    style={styles.row}
    onPress={() => handlePressBtnNotice(data.id)}
  >
    <CustomText fontWeight="bold" style={typeScale.row} props={{ numberOfLines: 1 }}>
      {data.title}
    </CustomText>
    <CustomText style={styles.date}>{getStringDate(data.created_at)}</CustomText>
  </Pressable>
);

/**
 * The minimum height equals the estimatedItemSize of 72 in SettingNoticeScreen. Being a minimum,
 * it lets larger text stretch the row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: 20,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  date: { ...typeScale.detail, color: colors.$txt_secondary },
});
