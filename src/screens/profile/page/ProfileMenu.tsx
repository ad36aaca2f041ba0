import { SCREEN_REPORT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { UserInfo } from '@/records';
import { OptionSheet } from '@/ui/sheet/OptionSheet';
import type { MemberBlock } from './useMemberBlock';

type ProfileMenuProps = {
  member?: UserInfo;
  block: MemberBlock;
  isOpen: boolean;
  onDismiss: () => void;
};

/** What can be done about somebody. */
export function ProfileMenu({ member, block, isOpen, onDismiss }: ProfileMenuProps) {
  const report = () => push(SCREEN_REPORT, { reportType: 'user', reportUserData: member });
  if (!isOpen) return null;
  return (
    <OptionSheet
      onDismiss={onDismiss}
      options={[
        { text: strings.report_account_long, onPress: report },
        {
          text: block.isBlocked ? strings.unblock_user : strings.block_user,
          question: block.isBlocked
            ? undefined
            : { alertType: 'chattingBlockUser', props: { nickname: member?.nickname ?? '' } },
          onPress: block.toggle,
        },
      ]}
    />
  );
}
