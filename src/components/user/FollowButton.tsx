import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { FollowStatus } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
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
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isInList ? `${user.nickname ?? ''}, ${text}` : undefined}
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
}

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
