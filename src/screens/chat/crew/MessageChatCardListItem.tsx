/*
 * Draws one chat message as a bordered card, with the sender and time on top and the content
 * below. The `screen` prop picks one of two layouts, which share the same header and the same way
 * into the chat. A search card shows the message as text with the keyword highlighted, while a
 * pinned card hands its content to PinnedContent, which draws either media or text with a link
 * preview. What a long press or a tapped link does on a pinned card is left to the parent, through
 * its two callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { LinkPreviewComponent } from '@/components/chat/link/LinkPreviewComponent';
import { MediaGrid } from '@/components/chat/rows/MediaGrid';
import { useBubbleWidth } from '@/components/chat/rows/MessageFrame';
import { mediasOf } from '@/components/chat/rows/messageMedia';
import { longPressMenu } from '@/components/chat/rows/rowMenu';
import { useMediaViewer } from '@/components/chat/rows/useMediaViewer';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { getAmPmTime, getStringDate } from '@/foundation/format/date';
import { firstLink } from '@/foundation/links';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { type RoomId, SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import type { ChatMessage } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { HighlightedText } from '@/ui/basic/HighlightedText';
import { LinkedText } from '@/ui/basic/LinkedText';
import { Pressable, type PressableProps } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/**
 * The value of `screen` decides which other props are required. They stay together in `kind`
 * below, so that a check of `kind.screen` narrows them to the right variant.
 */
type MessageChatCardListItemProps = { roomId: RoomId; data: ChatMessage } & (
  | { screen: 'search'; keyword: string }
  | {
      screen: 'pin';
      longPressChat: (message: ChatMessage) => void;
      pressHyperlink: (url: string) => void;
    }
);

/** A message in a list of pinned or found ones. Tapping it shows the message in its chat. */
export function MessageChatCardListItem({ roomId, data, ...kind }: MessageChatCardListItemProps) {
  const { id, message = '', user, created_at } = data;
  const time = `${getStringDate(created_at)} ${getAmPmTime(created_at)}`;
  // Empty parts drop out of the label: without a nickname and with an empty message, just the time
  // is read out.
  const link: PressableProps = {
    accessibilityRole: 'link',
    accessibilityLabel: [user?.nickname, time, message].filter(Boolean).join(', '),
    onPress: () => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW, { roomId, goToMessageId: id }),
  };
  const head = (
    <>
      <View style={styles.avatar}>
        <ProfileThumbnail uri={getThumbnailUrl(user?.image?.url, 100)} defaultThumbnailSize={36} />
      </View>
      <View style={styles.names}>
        <CustomText fontWeight="bold" style={typeScale.card} props={{ numberOfLines: 1 }}>
          {user?.nickname}
        </CustomText>
        <CustomText style={styles.time}>{time}</CustomText>
      </View>
    </>
  );
  if (kind.screen === 'search') {
    return (
      <Pressable {...link} style={styles.card}>
        <View style={styles.head}>{head}</View>
        <View style={styles.body}>
          <HighlightedText text={message} searched={kind.keyword} style={typeScale.body} />
        </View>
      </Pressable>
    );
  }
  // The search variant has returned above, so `longPressChat` exists here. The same function goes
  // to the card, its header and its content, because an inner element that takes the touch keeps
  // it from the card around it.
  const openMenu = () => kind.longPressChat(data);
  return (
    // Screen readers reach the links and pictures within, and the way to the chat through the
    // card's header.
    <Pressable accessible={false} style={styles.card} onPress={link.onPress} onLongPress={openMenu}>
      <Pressable {...link} {...longPressMenu(openMenu)} feedback="none" style={styles.head}>
        {head}
      </Pressable>
      <View style={styles.body}>
        <PinnedContent data={data} openMenu={openMenu} openLink={kind.pressHyperlink} />
      </View>
    </Pressable>
  );
}

type PinnedContentProps = {
  data: ChatMessage;
  openMenu: () => void;
  openLink: (url: string) => void;
};

function PinnedContent({ data, openMenu, openLink }: PinnedContentProps) {
  const { type, message = '' } = data;
  // Both hooks run before the branch on `type`, since React needs the same hooks in the same order
  // on each render. The width itself is used by the link preview alone.
  const width = useBubbleWidth();
  const { open, viewer } = useMediaViewer();
  if (type !== 'chat_message') {
    return (
      <>
        <MediaGrid medias={mediasOf(data)} onOpen={open} menu={longPressMenu(openMenu)} />
        {viewer}
      </>
    );
  }
  // At most one preview is drawn, however many links the text holds. A message without a link
  // shows its text alone.
  const link = firstLink(message);
  return (
    <>
      <LinkedText
        text={message}
        style={typeScale.body}
        onPressLink={openLink}
        onLongPress={openMenu}
      />
      {link && (
        <LinkPreviewComponent
          link={link}
          style={{ width }}
          handlePressLinkPreview={openLink}
          handleLongPressLinkPreview={openMenu}
        />
      )}
    </>
  );
}

/**
 * The avatar's radius is half of its 40 by 40 box, which together with the hidden overflow crops
 * the picture to a circle.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: 20,
    marginHorizontal: 20,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  avatar: { width: 40, height: 40, borderRadius: 20, overflow: 'hidden' },
  names: { flex: 1, gap: 2 },
  time: { ...typeScale.detail, color: colors.$txt_secondary },
  body: {
    marginHorizontal: 16,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderTopColor: colors.$gray90_dark,
  },
});
