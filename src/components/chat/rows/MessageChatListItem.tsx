/*
 * Draws a text bubble with an optional quote above the text and, in crew chats, a preview of the
 * first link below the bubble. The text is split into parts once, and these parts feed the visible
 * text, the menu and the preview, so all three agree on what is a link. Presses go to the chat
 * context, which opens links and shows quoted messages.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { linkedParts } from '@/foundation/links';
import { LinkedText } from '@/ui/basic/LinkedText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { VisuallyHidden } from '@/ui/basic/VisuallyHidden';
import { useChat } from '../chatContext';
import { LinkPreviewComponent } from '../link/LinkPreviewComponent';
import { type ChatRow, isSending } from '../list/chatRows';
import { MessageFrame, useBubbleWidth } from './MessageFrame';
import { QuotedMessage } from './QuotedMessage';
import { useRowMenu, withLinks } from './rowMenu';
import { senderOf } from './senderOf';

/** A text message. */
export const MessageChatListItem = observer(function MessageChatListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { openLink, roomType, showQuoted } = useChat();
  const menu = useRowMenu(row);
  const maxWidth = useBubbleWidth();
  const { message, isMine } = row;
  const { parent_message: quoted, type } = message;
  // Both conditions count: a quote on a message of another type is still drawn, but the bubble
  // then has no press action, no button role and no fade.
  const canJump = type === 'chat_message' && Boolean(quoted);
  const color = isMine ? colors.$white : colors.$txt_primary_1;
  // Rows render again for reasons other than their text, so the split is kept until the text
  // changes. A missing text is split as an empty one.
  const parts = useMemo(() => linkedParts(message.message ?? ''), [message.message]);
  // Takes the first part with a `url`: for a text with two links only the first gets a preview. A
  // message that is still being sent has none, so its preview appears once it is sent.
  const link = roomType === 'crew' && !isSending(message) && parts.find(({ url }) => url)?.url;
  // The props from `withLinks` are spread last and therefore win over those above them.
  // `LinkedText` gets the long press separately, so that holding a link opens the menu too.
  const bubble = (
    <Pressable
      feedback={canJump ? 'fade' : 'none'}
      disabled={isSending(message)}
      accessibilityRole={canJump ? 'button' : undefined}
      style={[styles.bubble, isMine ? styles.mine : styles.others, { maxWidth }]}
      onPress={canJump ? () => showQuoted(message) : undefined}
      {...withLinks(menu, parts, openLink)}
    >
      <VisuallyHidden text={senderOf(row)} />
      {quoted && (
        <View style={[styles.quote, isMine && styles.ownQuote]}>
          <QuotedMessage
            quoted={quoted}
            isMine={isMine}
            color={isMine ? colors.$gray40 : undefined}
          />
        </View>
      )}
      <LinkedText
        text={parts}
        style={[styles.text, { color }]}
        linkColor={isMine ? colors.$nature_blue50 : undefined}
        onPressLink={openLink}
        onLongPress={menu.onLongPress}
      />
    </Pressable>
  );
  // The preview is keyed by its link, so another link mounts a new preview instead of updating the
  // old one. It takes the full bubble width, even under a short bubble, and the column aligns the
  // two on the sender's side.
  return (
    <MessageFrame row={row}>
      {link ? (
        <View style={[styles.column, isMine && styles.atRight]}>
          {bubble}
          <LinkPreviewComponent
            key={link}
            link={link}
            style={{ width: maxWidth }}
            handlePressLinkPreview={openLink}
            handleLongPressLinkPreview={menu.onLongPress}
          />
        </View>
      ) : (
        bubble
      )}
    </MessageFrame>
  );
});

/**
 * `mine` and `others` each flatten one corner, at the bottom right and the top left, over the
 * common radius of 16.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'flex-start' },
  atRight: { alignItems: 'flex-end' },
  bubble: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 16 },
  mine: { borderBottomRightRadius: 4, backgroundColor: colors.$mattblack },
  others: { borderTopLeftRadius: 4, backgroundColor: colors.$gray10 },
  quote: {
    marginBottom: 6,
    paddingBottom: 6,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  ownQuote: { borderBottomColor: colors.$gray40_dark },
  text: typeScale.body,
});
