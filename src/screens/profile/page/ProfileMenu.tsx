/*
 * Offers to report or block a member in a sheet that the parent opens and closes. The parent also
 * mounts it on the user's own profile, where the menu button leads to the settings instead.
 */
import { useBlock } from '@/components/user/useBlock';
import { SCREEN_REPORT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { UserInfo } from '@/records';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type ProfileMenuProps = { member?: UserInfo; isOpen: boolean; onDismiss: () => void };

/** The menu of another member's profile. */
export function ProfileMenu({ member, isOpen, onDismiss }: ProfileMenuProps) {
  const blockMember = useBlock('postAccountsUsersUseridBlock');
  const report = () => push(SCREEN_REPORT, { reportType: 'user', reportUserData: member });
  // Must follow `useBlock`: hooks have to run in the same order on each render, open or not.
  if (!isOpen) return null;
  return (
    <OptionSheet
      onDismiss={onDismiss}
      options={[
        { text: strings.report_account_long, onPress: report },
        {
          text: strings.block_user,
          question: { alertType: 'chattingBlockUser', props: { nickname: member?.nickname ?? '' } },
          onPress: () => member && blockMember(member),
        },
      ]}
    />
  );
}
