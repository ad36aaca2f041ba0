/*
 * Draws one notification as a row with its text, age and optional picture, beside the sender's
 * thumbnail or a bell. notificationRow looks up the type and supplies the picture and the route to
 * open; without a result the row is disabled. The thumbnail is a button of its own that leads to
 * the sender's profile, so it is a sibling of the main Pressable rather than its child.
 */
import { StyleSheet, View } from 'react-native';
import { ProfileThumbnail } from '@/components/user/ProfileThumbnail';
import { colors } from '@/foundation/colors';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { navigationRef } from '@/navigation/handle';
import { openOrReturn, openOrReturnBy } from '@/navigation/moves';
import { notificationRow, senderOf } from '@/navigation/notificationTable';
import type { Notification } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { useIsNarrow } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';

/** A notification: who has done what, and when. */
export function NotificationListItem({ data }: { data: Notification }) {
  // A record without a notification falls back to an empty object, so the reads below give
  // undefined instead of throwing.
  const { is_unread, created_at, notification = {} } = data;
  const row = notificationRow(notification.type);
  // Keyword alerts are put together here from the keyword and the product's title, while other
  // types show the message they come with. Keyword alerts also show the bell even if there is a
  // sender.
  const isKeyword = notification.type === 'notification_keyword_product_created';
  const sender = senderOf(notification);
  const age = useTimeAgo(created_at);
  const isNarrow = useIsNarrow();
  // The row, its picture function or the picture itself may be missing, and no image is drawn if
  // the resulting address is empty.
  const picture = getThumbnailUrl(row?.picture?.(notification)?.url, 100);
  // The text without its keyword, which is drawn in bold before it.
  const keywordMessage = fillText(
    strings.notification_keyword_message,
    '',
    notification.product?.title ?? '',
  );
  // Joins the keyword and the rest into one string for the accessibility label, because on screen
  // they are separate pieces of text.
  const message = isKeyword ? `${notification.keyword}${keywordMessage}` : notification.message;
  const open = () => {
    // The route is worked out at the time of the press; if the table gives none for this
    // notification, nothing opens.
    const route = row?.route(notification);
    if (route) openOrReturnBy(navigationRef, route.screen, route.navigateParams);
  };
  // In the label, filter(Boolean) drops the false of a read notification and a missing message, so
  // no stray commas remain.
  return (
    <View style={[styles.row, is_unread && styles.unread]}>
      <Pressable
        accessibilityRole={row ? 'link' : undefined}
        accessibilityLabel={[is_unread && labels.newNotification, message, age]
          .filter(Boolean)
          .join(', ')}
        disabled={!row}
        feedback="highlight"
        style={styles.press}
        onPress={open}
      >
        <View style={styles.texts}>
          {isKeyword ? (
            <CustomText style={typeScale.body}>
              <CustomText fontWeight="bold" style={typeScale.body}>
                {notification.keyword}
              </CustomText>
              {keywordMessage}
            </CustomText>
          ) : (
            <CustomText style={typeScale.body} props={{ numberOfLines: isNarrow ? 4 : 2 }}>
              {notification.message}
            </CustomText>
          )}
          <CustomText style={styles.age} props={{ numberOfLines: 1 }}>
            {age}
          </CustomText>
        </View>
        {picture ? (
          <Image source={{ uri: picture }} style={[styles.picture, row?.isCrew && styles.crew]} />
        ) : null}
      </Pressable>
      {isKeyword || !sender ? (
        <View style={[styles.sender, styles.app]}>
          <Icon name="bell" size={24} color={colors.$sunrise_orange_60} />
        </View>
      ) : (
        <Pressable
          accessibilityRole="link"
          accessibilityLabel={strings.profile}
          hitSlop={4}
          style={styles.sender}
          onPress={() => openOrReturn(SCREEN_PROFILE, { profileId: sender.id ?? -1 })}
        >
          <ProfileThumbnail
            uri={getThumbnailUrl(sender.image?.url, 100)}
            defaultThumbnailSize={30}
          />
        </Pressable>
      )}
    </View>
  );
}

/**
 * `press` fills the row and keeps 72 free on the left for `sender`, which is laid over it: 20 + 40
 * ends at 60, which leaves a gap of 12 before the text. `app` takes no pointer events, so a press
 * on the bell reaches the row beneath.
 */
const styles = StyleSheet.create({
  row: { minHeight: 72, justifyContent: 'center' },
  unread: { backgroundColor: colors.$sunrise_orange_05 },
  press: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 72,
    paddingRight: 20,
  },
  sender: {
    position: 'absolute',
    left: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    overflow: 'hidden',
  },
  app: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$gray10,
    pointerEvents: 'none',
  },
  texts: { flex: 1, gap: 2 },
  age: { ...typeScale.detail, color: colors.$txt_secondary },
  picture: { width: 48, height: 48 },
  crew: { borderBottomRightRadius: 6 },
});
