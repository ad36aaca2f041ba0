import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useFollow } from '@/components/user/useFollow';
import { colors } from '@/foundation/colors';
import { SCREEN_MODAL_PROFILE_EDIT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import type { UserInfo } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type EditOrFollowButtonProps = { member?: UserInfo; isMine: boolean };

/** Edits the user's own profile, or follows another member. */
export const EditOrFollowButton = observer(function EditOrFollowButton({
  member,
  isMine,
}: EditOrFollowButtonProps) {
  const follow = useFollow(member, { place: 'profile' });
  const isFilled = !isMine && !follow.isOn;
  const edit = () => {
    trackEvent('profile_edit');
    openOrReturn(SCREEN_MODAL_PROFILE_EDIT);
  };
  return (
    <Pressable
      accessibilityRole="button"
      disabled={!member}
      style={[styles.button, isFilled && styles.filled, !member && { opacity: 0 }]}
      onPress={isMine ? edit : follow.toggle}
    >
      {isFilled && <Icon name="personAdd" size={16} />}
      <CustomText fontWeight="bold" style={[styles.text, isFilled && { color: colors.$black }]}>
        {isMine ? strings.profile_edit : follow.isOn ? strings.following : strings.follow}
      </CustomText>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 44,
    marginTop: 20,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray60,
  },
  filled: { borderColor: colors.$white, backgroundColor: colors.$white },
  text: { ...typeScale.card, color: colors.$white },
});
