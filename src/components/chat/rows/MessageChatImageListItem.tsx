import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { CustomText } from '../../basic/CustomText';
import { Image } from '../../basic/Image';
import { labels } from '../../basic/labels';
import { Pressable } from '../../basic/Pressable';
import { typeScale } from '../../basic/typeScale';
import { ModalImageViewer } from '../../viewer/ModalImageViewer';
import { useChat } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { MessageFrame, useBubbleWidth } from './MessageFrame';
import { gridOf, photosOf } from './messageMedia';
import { SendingMark } from './SendingMark';

const GAP = 2;

/** Photos that were sent together. */
export const MessageChatImageListItem = observer(function MessageChatImageListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { openMenu } = useChat();
  const width = useBubbleWidth();
  const [opened, setOpened] = useState<number>();
  const { message } = row;
  const photos = photosOf(message);
  const tiles = gridOf(photos.length);
  const more = photos.length - tiles.length;
  return (
    <MessageFrame row={row}>
      <View style={[styles.grid, { width }]}>
        {tiles.map(({ share, ratio, size }, index) => {
          const { uri, isLocal } = photos[index] ?? {};
          const side = share === 1 ? width : (width - GAP) / 2;
          return (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: photos of a message never change places
              key={index}
              accessibilityRole="button"
              accessibilityLabel={`${labels.photo} ${index + 1}/${photos.length}`}
              disabled={!uri}
              style={[styles.tile, { width: side, height: side / ratio }]}
              onPress={() => setOpened(index)}
              onLongPress={() => openMenu(message)}
            >
              <Image
                source={{ uri: isLocal ? uri : getThumbnailUrl(uri, size) }}
                style={styles.whole}
              />
              {more > 0 && index === tiles.length - 1 && (
                <View style={[styles.whole, styles.more]}>
                  <CustomText fontWeight="bold" style={styles.moreText}>
                    {`+${more}`}
                  </CustomText>
                </View>
              )}
            </Pressable>
          );
        })}
        <SendingMark message={message} />
      </View>
      {opened !== undefined && (
        <ModalImageViewer
          isVisibleDownload
          images={photos}
          imageIndex={opened}
          onRequestClose={() => setOpened(undefined)}
        />
      )}
    </MessageFrame>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, borderRadius: 12, overflow: 'hidden' },
  tile: { backgroundColor: colors.$gray10 },
  whole: { position: 'absolute', inset: 0 },
  more: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$black_a50 },
  moreText: { ...typeScale.section, color: colors.$white },
});
