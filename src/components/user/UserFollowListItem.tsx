import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { push } from '@/navigation/moves';
import type { FollowUser } from '@/records';
import { useStore } from '@/stores/root';
import { Pressable } from '@/ui/basic/Pressable';
import { FollowButton } from './FollowButton';
import { PersonInRow, personRow } from './PersonInRow';

type UserFollowListItemProps = {
  data: FollowUser;
  /** Name of the place in the statistics. */
  entryPoint: string;
};

/** A person with a follow button. */
export const UserFollowListItem = observer(function UserFollowListItem({
  data,
  entryPoint,
}: UserFollowListItemProps) {
  const { userInfo } = useStore().AuthStore;
  const { id, nickname } = data;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={nickname}
        feedback="highlight"
        style={styles.press}
        onPress={() => push(SCREEN_PROFILE, { profileId: id })}
      />
      <View aria-hidden style={styles.person}>
        <PersonInRow data={data} />
      </View>
      {!sameId(id, userInfo?.id) && <FollowButton isInList user={data} place={entryPoint} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: personRow,
  press: { position: 'absolute', inset: 0 },
  person: { flex: 1, pointerEvents: 'none' },
});
