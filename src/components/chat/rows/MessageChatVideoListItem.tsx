/*
 * Shows a video message as one tile with a still, a play icon and the sending mark. `videoOf`
 * yields either a `pick`, whose still comes from a hook, or the address of a still, which is
 * loaded as a thumbnail. A press opens the viewer with this single medium.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { Image } from '@/ui/picture/Image';
import { usePickThumbnail } from '@/ui/writing/usePickThumbnail';
import { useChat } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { MessageFrame, useBubbleWidth } from './MessageFrame';
import { videoOf } from './messageMedia';
import { useRowMenu } from './rowMenu';
import { SendingMark } from './SendingMark';
import { senderOf } from './senderOf';

/** A video message. It shows a still and opens in the player. */
export const MessageChatVideoListItem = observer(function MessageChatVideoListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { openMedia } = useChat();
  const menu = useRowMenu(row);
  const width = useBubbleWidth();
  const { message } = row;
  // `shape` is height over width, the reverse of the ratio in the photo grid: a width of 240 and a
  // shape of 0.75 give a height of 180.
  const { pick, stillUrl, videoUrl, shape } = videoOf(message);
  // Called even without a `pick`, since hooks must run in the same order on every render. Its
  // result is used only if there is one, both in the tile and in the viewer, where a still that is
  // not ready becomes an empty string.
  const still = usePickThumbnail(pick);
  return (
    <MessageFrame row={row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={[senderOf(row), labels.video].join(', ')}
        style={[styles.tile, { width, height: width * shape }]}
        onPress={() => openMedia([{ uri: (pick ? still : stillUrl) ?? '', videoUrl }], 0)}
        {...menu}
      >
        <Image
          source={{ uri: pick ? still : getThumbnailUrl(stillUrl, 900) }}
          style={styles.whole}
        />
        <Icon name="play" size={64} color={colors.$white} hasShadow style={styles.play} />
        <SendingMark message={message} />
      </Pressable>
    </MessageFrame>
  );
});

/**
 * The image fills the tile absolutely, so the tile keeps its size and background while the still
 * is loading.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.$gray20,
  },
  whole: { position: 'absolute', inset: 0 },
  play: { position: 'absolute' },
});
