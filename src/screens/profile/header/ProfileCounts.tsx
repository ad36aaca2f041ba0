import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { shownPerson } from '@/components/user/useFollow';
import { colors } from '@/foundation/colors';
import { getComma, getK } from '@/foundation/format/number';
import { SCREEN_MY_PROFILE_FOLLOW, SCREEN_PROFILE_FOLLOW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { openOrReturn, push } from '@/navigation/moves';
import type { UserInfo } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { openReviews, ratingOf } from '../ratings';

type ProfileCountsProps = {
  member?: UserInfo;
  isMine: boolean;
  onPressActivities: () => void;
};

/** A member's rating, activities and followers. Empty until they are known. */
export const ProfileCounts = observer(function ProfileCounts({
  member,
  isMine,
  onPressActivities,
}: ProfileCountsProps) {
  const { count, rating, text } = ratingOf(member);
  const known = (value: string) => (member ? value : '');
  const openFollows = (tabIndex: 0 | 1) => {
    if (isMine) openOrReturn(SCREEN_MY_PROFILE_FOLLOW, { tabIndex });
    else if (member) push(SCREEN_PROFILE_FOLLOW, { profileId: member.id, tabIndex });
  };
  return (
    <View style={styles.row}>
      <Count
        isBold
        label={strings.grade}
        value={known(count > 0 ? `${text} (${getComma(count)})` : text)}
        mark={
          member && (
            <Icon name={rating > 0 ? 'starFilled' : 'star'} size={16} color={colors.$white} />
          )
        }
        onPress={() => member && openReviews(member, isMine)}
      />
      <Count
        label={strings.activity_count}
        value={known(fillText(strings.up_count, getComma(member?.activity_stats_count)))}
        onPress={onPressActivities}
      />
      <Count
        label={strings.follower}
        value={member ? getK(shownPerson(member).followers_count ?? 0) : ''}
        onPress={() => openFollows(0)}
      />
      <Count
        label={strings.following}
        value={known(getK(member?.followings_count ?? 0))}
        onPress={() => openFollows(1)}
      />
    </View>
  );
});

type CountProps = {
  label: string;
  value: string;
  mark?: ReactNode;
  isBold?: boolean;
  onPress: () => void;
};

const Count = ({ label, value, mark, isBold = false, onPress }: CountProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${label} ${value}`}
    style={styles.count}
    onPress={onPress}
  >
    <CustomText fontWeight={isBold ? 'bold' : undefined} style={styles.label}>
      {label}
    </CustomText>
    <View style={styles.value}>
      {mark}
      <CustomText fontWeight="bold" style={styles.number} props={whole}>
        {value}
      </CustomText>
    </View>
  </Pressable>
);

/** Phones shrink long counts so that they aren't cut off; browsers make room. */
const whole = { numberOfLines: 1, adjustsFontSizeToFit: true };

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  count: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    ...Platform.select<object>({ web: { minWidth: 'min-content' } }),
  },
  label: { ...typeScale.detail, color: colors.$white },
  value: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 18 },
  number: { ...typeScale.card, color: colors.$white },
});
