import { StyleSheet, type TextStyle } from 'react-native';
import { CustomText } from '@/ui/basic/CustomText';
import { labels } from '@/ui/basic/labels';
import type { ChatRow } from '../list/chatRows';

export const senderOf = ({ isMine, message }: ChatRow) =>
  isMine ? labels.me : (message.user?.nickname ?? '');

/** Says to a screen reader who is speaking, which only a side and a colour tell the eye. */
export const Sender = ({ row }: { row: ChatRow }) => (
  <CustomText style={styles.unseen} props={{ numberOfLines: 1 }}>
    {senderOf(row)}
  </CustomText>
);

const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    color: 'transparent',
    userSelect: 'none',
  } satisfies TextStyle,
});
