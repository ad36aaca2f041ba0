/*
 * Sums up a quoted message as a small picture, a line that names whom the reply is to, and a line
 * with its text or kind. The signed-in user from the store decides whether that first line names
 * the sender or says "to me". Each line is cut after one row, so a long quote does not stretch the
 * bubble around it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { QuotedMessage as Quoted } from '@/records';
import { sameId } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

type QuotedMessageProps = {
  quoted: Quoted;
  /** Whether the reply is the user's own. Only then a quote of the user is labelled as "to me". */
  isMine?: boolean;
  color?: string;
};

/** The quoted message of a reply, in two lines. */
export const QuotedMessage = observer(function QuotedMessage({
  quoted,
  isMine = true,
  color = colors.$gray70,
}: QuotedMessageProps) {
  const { AuthStore } = useStore();
  const { type, message, user, images, medias, is_deleted } = quoted;
  // A deleted message may have no data left.
  const isGone = is_deleted && !user;
  // By default `isMine` is true, so a caller that leaves it out gets the "to me" label whenever
  // the quote is the user's.
  const isToMe = isMine && sameId(user?.id, AuthStore.userInfo?.id);
  // If `medias` exists, it alone decides: an empty list gives no picture, even if `images` has
  // some.
  const picture = medias ? medias[0]?.image?.url : images?.[0]?.url;
  // Types other than text and video are described by a number of photos: three images fill the
  // text with 3.
  const text =
    type === 'chat_message'
      ? message
      : type === 'chat_video'
        ? strings.video
        : fillText(strings.photo_count, images?.length ?? 0);
  // A quote that is gone has no sender to name, so its first line is left out and the second says
  // that the original was not found. A deleted quote that still has its user keeps both lines.
  return (
    <View style={styles.row}>
      {picture && <Image source={{ uri: getThumbnailUrl(picture, 100) }} style={styles.picture} />}
      <View style={styles.texts}>
        {!isGone && (
          <CustomText
            fontWeight="bold"
            style={[styles.line, { color }]}
            props={{ numberOfLines: 1 }}
          >
            {isToMe ? strings.reply_to_me : fillText(strings.reply_to_user, user?.nickname)}
          </CustomText>
        )}
        <CustomText style={[styles.line, { color }]} props={{ numberOfLines: 1 }}>
          {isGone ? strings.not_found_original_message : text}
        </CustomText>
      </View>
    </View>
  );
});

/**
 * `flexShrink` lets the texts give way beside the picture, so that long lines are cut instead of
 * running out of the bubble.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  picture: { width: 32, height: 32, borderRadius: 4 },
  texts: { flexShrink: 1 },
  line: typeScale.detail,
});
