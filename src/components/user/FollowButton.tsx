import { observer } from 'mobx-react-lite';
import { strings } from '@/foundation/strings';
import type { Followed } from '@/stores/following';
import { RowButton } from '@/ui/basic/RowButton';
import { useFollow } from './useFollow';

type FollowButtonProps = {
  user: Followed & { nickname?: string };
  /** Name of the place in the statistics. */
  place: string;
  /** Within lists, the accessibility label contains the person's name. */
  isInList?: boolean;
};

/** Follows or unfollows somebody. */
export const FollowButton = observer(function FollowButton({
  user,
  place,
  isInList = false,
}: FollowButtonProps) {
  const { isOn, toggle } = useFollow(user, { place });
  const text = isOn ? strings.following : `+ ${strings.follow}`;
  return (
    <RowButton
      text={text}
      label={isInList ? `${user.nickname ?? ''}, ${text}` : undefined}
      isDone={isOn}
      onPress={toggle}
    />
  );
});
