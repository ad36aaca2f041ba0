/*
 * Draws one person of an invite list in one of two forms: a row with a checkbox, or a row with a
 * button that sends an invitation. In the first form the parent owns the selection and the row
 * only passes on the tapped id. In the second the button runs the request itself and tells the
 * parent when it succeeded, and the parent is expected to update invite_status in the data, since
 * the button keeps no status of its own. CheckRow is also exported for use without a person.
 */
import { memo, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { errorStatus } from '@/api/errors';
import { retryWrite } from '@/api/retry';
import { PersonInRow, personRow } from '@/components/user/PersonInRow';
import { colors } from '@/foundation/colors';
import { SCREEN_PROFILE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { CrewMember, MembersBody } from '@/records';
import type { Send } from '@/stores/requests';
import { useRequest } from '@/stores/useRequest';
import { Question } from '@/ui/alert/Question';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { RowButton } from '@/ui/basic/RowButton';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Already invited today; the service allows one invitation a day. */
export const INVITED_TODAY = 1;

/**
 * isSelectMode tells the two forms apart, so a row can't be given both a selection and an
 * invitation.
 */
type Control =
  /** A row with a checkbox. */
  | {
      isSelectMode: true;
      isInviteSelected: boolean;
      toggleInviteSelected: (userId: number) => void;
    }
  /** A row with an invite button. */
  | {
      isSelectMode?: false;
      invite: (body: MembersBody) => Send<unknown>;
      onInvited: (userId: number) => void;
    };

/** A person who can be invited. */
export const CrewMemberInviteListItem = memo(function CrewMemberInviteListItem({
  data,
  ...control
}: { data: CrewMember } & Control) {
  const { id, nickname } = data;
  const open = () => push(SCREEN_PROFILE, { profileId: id });
  // The props stay together in control up to this check, because testing isSelectMode on the whole
  // object is what narrows it to the form with the checkbox.
  if (control.isSelectMode) {
    return (
      <CheckRow
        label={nickname ?? ''}
        isChecked={control.isInviteSelected}
        onPress={() => control.toggleInviteSelected(id)}
      >
        <PersonInRow data={data} onPress={open} />
      </CheckRow>
    );
  }
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={nickname}
        style={styles.person}
        onPress={open}
      >
        <PersonInRow data={data} />
      </Pressable>
      <InviteButton data={data} {...control} />
    </View>
  );
});

/**
 * The children are drawn over a pressable that fills the row. A child that handles taps, such as
 * the person with its link to the profile, therefore keeps them.
 */
type CheckRowProps = {
  children?: ReactNode;
  label: string;
  isChecked: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** A row that toggles its checkbox when tapped anywhere but on its other controls. */
export const CheckRow = ({ children, label, isChecked, style, onPress }: CheckRowProps) => (
  <View style={[styles.row, style]}>
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={isChecked}
      feedback="highlight"
      style={StyleSheet.absoluteFill}
      onPress={onPress}
    />
    {children}
    <View style={styles.tick}>
      <Icon name="selected" size={28} color={isChecked ? colors.$active : colors.$gray30} />
    </View>
  </View>
);

type InviteButtonProps = { data: CrewMember } & Pick<
  Extract<Control, { isSelectMode?: false }>,
  'invite' | 'onInvited'
>;

function InviteButton({ data, invite, onInvited }: InviteButtonProps) {
  // A missing status counts as 0, which means not invited yet.
  const { id, nickname, invite_status = 0 } = data;
  const toast = useToast();
  const requests = useRequest('postCrewsCrewidMembersInvite', 'write');
  const [isAsking, setIsAsking] = useState(false);
  // Every status above 0 shows as sent, but only INVITED_TODAY blocks another invitation. With 2,
  // for example, the button asks first and Yes sends again; with 1, Yes leads only to the toast.
  const isSent = invite_status > 0;
  const send = async () => {
    toast.hideAll();
    // Checked before the request, so a row already known to be invited today costs no call.
    if (invite_status === INVITED_TODAY) {
      toast.show('inviteAgainUserTime');
      return;
    }
    try {
      // The service refuses a second invitation on the same day.
      const response = await requests.run(retryWrite(invite({ user_ids: [id] })));
      if (response?.status === 200) onInvited(id);
    } catch (error) {
      // Status 400 is taken as the refusal of a second invitation on one day and gets its own
      // text. Other errors keep the default handling of failureToast.
      const isTooEarly = errorStatus(error) === 400;
      failureToast(toast, error, isTooEarly ? { other: 'inviteAgainUserTime' } : {});
    }
  };
  const text = isSent ? strings.sent : strings.invite;
  return (
    <>
      <RowButton
        text={text}
        label={`${nickname ?? ''} ${text}`}
        isDone={isSent}
        onPress={() => (isSent ? setIsAsking(true) : send())}
      />
      {isAsking && (
        <Question alertType="inviteAgainUser" onYes={send} onClose={() => setIsAsking(false)} />
      )}
    </>
  );
}

/**
 * The tick lets touches through, so that tapping it reaches the pressable beneath and toggles the
 * row.
 */
const styles = StyleSheet.create({
  row: personRow,
  person: { flex: 1, alignSelf: 'stretch' },
  tick: { pointerEvents: 'none' },
});
