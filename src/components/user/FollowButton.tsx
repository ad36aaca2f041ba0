import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { FollowStatus } from '@/api/types';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { afterFollow, afterUnfollow, isFollowed } from '@/stores/user/follows';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

type FollowButtonProps = {
  user: { id?: number; nickname?: string; follow_status?: FollowStatus };
  /** Where it stands, for what is reported. */
  place: string;
  /** Hears what has become of the two, and whether there is a follower more or less. */
  onChange?: (status: FollowStatus, by: 1 | -1) => void;
  /** Among many it says of whom. */
  isInList?: boolean;
};

/** Follows somebody, or no longer. */
export const FollowButton = observer(function FollowButton({
  user: { id = -1, nickname, follow_status },
  place,
  onChange,
  isInList = false,
}: FollowButtonProps) {
  const { UserStore } = useStore();
  const toast = useToast();
  const isOn = isFollowed(follow_status);
  const text = isOn ? strings.following : `+ ${strings.follow}`;

  const toggle = async () => {
    const request = isOn
      ? UserStore.deleteAccountsUsersUseridFollowAsync(id, place)
      : UserStore.postAccountsUsersUseridFollowAsync(id, place);
    try {
      if ((await request)?.status !== 200) return;
      const next = isOn ? afterUnfollow : afterFollow;
      onChange?.(next(follow_status), isOn ? -1 : 1);
    } catch (error) {
      failureToast(toast, error);
    }
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isInList ? `${nickname ?? ''}, ${text}` : undefined}
      hitSlop={8}
      style={[styles.button, !isOn && styles.filled]}
      onPress={toggle}
    >
      <CustomText
        fontWeight="bold"
        style={[typeScale.detail, { color: isOn ? colors.$black : colors.$white }]}
      >
        {text}
      </CustomText>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: {
    flexShrink: 0,
    minHeight: 28,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.$active,
    borderRadius: 4,
  },
  filled: { backgroundColor: colors.$active },
});
