import { strings } from '@/foundation/strings';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

/** 0 leave, 1 report, 2 block or unblock, 3 fraud look-up, 4 parcel service. */
export type RoomAction = 0 | 1 | 2 | 3 | 4;

type BottomSheetChatMoreProps = Omit<OptionSheetProps, 'options'> & {
  /** Whether the user is the seller. */
  isOwner: boolean;
  isDeactivateUser: boolean;
  /** Whether the user has blocked the other party. */
  isBlockedRelativeUser: boolean;
  /** The other party's; undefined if the room's record no longer names them. */
  nickname?: string;
  onCallback: (action: RoomAction) => void;
};

/** The menu of a trade's chat, with actions for the room and the other party. */
export function BottomSheetChatMore({
  isOwner,
  isDeactivateUser,
  isBlockedRelativeUser,
  nickname,
  onCallback,
  ...props
}: BottomSheetChatMoreProps) {
  const isThere = !isDeactivateUser;
  return (
    <OptionSheet
      {...props}
      options={[
        {
          text: strings.leave_chatting_room,
          question: { alertType: 'chattingRoomLeave' },
          onPress: () => onCallback(0),
        },
        isThere && !isOwner && { text: strings.report_post_long, onPress: () => onCallback(1) },
        isThere &&
          nickname !== undefined && {
            text: isBlockedRelativeUser ? strings.unblock_user : strings.block_user,
            question: isBlockedRelativeUser
              ? undefined
              : { alertType: 'chattingBlockUser', props: { nickname } },
            onPress: () => onCallback(2),
          },
        isThere && { text: strings.view_fraud_history, onPress: () => onCallback(3) },
        isThere && {
          text: strings.request_delivery,
          isAfterClosing: true,
          onPress: () => onCallback(4),
        },
      ]}
    />
  );
}
