import { observer } from 'mobx-react-lite';
import { strings } from '@/foundation/strings';
import type { Followed } from '@/stores/following';
import { RowButton } from '@/ui/basic/RowButton';
import { useFollow } from './useFollow';

type FollowButtonProps = {
  user: Followed & { nickname?: string };
  /** Where it stands, for what is reported. */
  place: string;
  /** Among many it says of whom. */
  isInList?: boolean;
};

/** Follows somebody, or no longer. */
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
