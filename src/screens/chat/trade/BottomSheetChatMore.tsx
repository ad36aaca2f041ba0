import { strings } from '@/foundation/strings';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';

/** 0 leave, 1 report, 2 block or unblock, 3 look for frauds, 4 send by parcel. */
export type RoomAction = 0 | 1 | 2 | 3 | 4;

type BottomSheetChatMoreProps = Omit<OptionSheetProps, 'options'> & {
  /** I am the seller. */
  isOwner: boolean;
  isDeactivateUser: boolean;
  /** I have blocked the other. */
  isBlockedRelativeUser: boolean;
  nickname?: string;
  onCallback: (action: RoomAction) => void;
};

/** What can be done with a trade's room and with the other party. */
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
        isThere && {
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
