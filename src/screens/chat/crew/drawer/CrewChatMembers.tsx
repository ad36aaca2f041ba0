/*
 * Shows the member count, an invite button and a paged list of a chat's members. Tapping a row
 * goes through `useMemberProfile`, which is given the setter of `profile`; once that state is
 * filled, the mini profile sheet is mounted, and dismissing the sheet clears it again. A removal
 * made in the sheet comes back as a user id, and the matching row is taken out of the loaded list
 * without reading it again.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCrewsCrewidCrewchatsCrewchatidMembers } from '@/api/crews';
import { BottomSheetMiniProfile } from '@/components/chat/profile/BottomSheetMiniProfile';
import { ProfileButton } from '@/components/chat/profile/ProfileButton';
import { useMemberProfile } from '@/components/chat/profile/useMemberProfile';
import { CrewMemberListItem } from '@/components/crew/CrewMemberListItem';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { openOrReturn } from '@/navigation/moves';
import type { CrewChatRoom, UserProfile } from '@/records';
import { removeById } from '@/stores/merge';
import { usePagedList } from '@/stores/usePagedList';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { useListFailure } from '@/ui/list/useListFailure';

/** The members of a crew's chat, with a button that invites more. */
export const CrewChatMembers = observer(function CrewChatMembers({
  chat,
}: {
  chat: Partial<CrewChatRoom>;
}) {
  const { id = -1, crew, is_owner = false, member_count = 0 } = chat;
  const crewId = crew?.id ?? -1;
  // The list reads its pages through `read`, which adds the crew's and the chat's id to the paging
  // config it is handed.
  const members = usePagedList({
    name: 'getCrewsCrewidCrewchatsCrewchatidMembers',
    read: (config) => getCrewsCrewidCrewchatsCrewchatidMembers(crewId, id, config),
    onFailure: useListFailure(),
  });
  // Undefined means that no sheet is open.
  const [profile, setProfile] = useState<UserProfile>();
  const openProfile = useMemberProfile(crewId, setProfile);
  // The heading prefers the total of the list and falls back to the chat's own `member_count`
  // while there is none. With a `member_count` of 12 and no total yet it shows 12; a total of 11
  // then replaces it. A total of 0 would be shown as 0, since `??` skips only null and undefined.
  return (
    <>
      <View style={styles.heading}>
        <Heading style={typeScale.title}>{strings.conversation_user}</Heading>
        <CustomText fontWeight="bold" style={typeScale.title}>
          <CustomText fontWeight="bold" style={styles.count}>
            {getComma(members.total ?? member_count)}
          </CustomText>
          {fillText(strings.people)}
        </CustomText>
      </View>
      <ProfileButton
        look="black"
        icon="personAdd"
        style={styles.invite}
        text={strings.invite_member}
        onPress={() => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_INVITE, { crewChatData: chat })}
      />
      <PagedListView
        list={members}
        // Never empty: the user is a member.
        emptyText=""
        estimatedItemSize={60}
        renderItem={({ item }) => <CrewMemberListItem data={item} openMiniProfile={openProfile} />}
      />
      {profile && (
        <BottomSheetMiniProfile
          isOwner={is_owner}
          profileData={profile}
          crewChatData={chat}
          onRemoved={(userId) => members.change((rows) => removeById(rows, userId))}
          onDismiss={() => setProfile(undefined)}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 20,
    paddingHorizontal: 20,
  },
  count: { ...typeScale.title, color: colors.$sunrise_orange_60 },
  invite: { marginTop: 12, marginBottom: 8, marginHorizontal: 20 },
});
