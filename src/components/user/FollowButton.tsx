import { strings } from '@/foundation/strings';
import type { FollowStatus } from '@/records';
import { RowButton } from '@/ui/basic/RowButton';
import { type Followed, useFollow } from './useFollow';

type FollowButtonProps = {
  user: Followed & { nickname?: string };
  /** Where it stands, for what is reported. */
  place: string;
  /** Hears what has become of the two, and whether there is a follower more or less. */
  onChange?: (status: FollowStatus, by: 1 | -1) => void;
  /** Among many it says of whom. */
  isInList?: boolean;
};

/** Follows somebody, or no longer. */
export function FollowButton({ user, place, onChange, isInList = false }: FollowButtonProps) {
  const { isOn, toggle } = useFollow(user, { place, onChange });
  const text = isOn ? strings.following : `+ ${strings.follow}`;
  return (
    <RowButton
      text={text}
      label={isInList ? `${user.nickname ?? ''}, ${text}` : undefined}
      isDone={isOn}
      onPress={toggle}
    />
  );
}
