/*
 * Lists the rooms that came with the crew and offers the owner a button to create one. Below that
 * it shows a placeholder while the rooms are unknown, or an empty state once it is certain that
 * there are none.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { EmptyState } from '@/ui/list/ListState';
import { CenteredArea } from '@/ui/page/CenteredArea';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { CrewPlaceholder } from '../CrewPlaceholder';
import type { CrewPage } from '../useCrewPage';
import { CrewChatRoomListItem } from './CrewChatRoomListItem';

/**
 * With 2 rooms the owner still sees the button, with 3 it is gone.
 */
const MAX_ROOMS = 3;

type RoomsTabProps = { page: CrewPage; onCreate: () => void };

/** The crew's chat rooms. */
export function RoomsTab({ page, onCreate }: RoomsTabProps) {
  const { crew, isOwner, isRefreshing, refresh } = page;
  const { crewchats = [] } = crew ?? {};
  // Rooms at hand count as known in any state, so they stay visible during a reload. An empty list
  // is believed only once the crew has loaded.
  const isKnown = page.state === 'loaded' || crewchats.length > 0;
  return (
    <ScrolledContent refresh={{ isRefreshing, onRefresh: refresh }}>
      {isOwner && crewchats.length < MAX_ROOMS && (
        <View style={styles.create}>
          <ActionButton icon="chat" text={strings.create_chat} onPress={onCreate} />
        </View>
      )}
      {crew &&
        crewchats.map((room) => <CrewChatRoomListItem key={room.id} data={room} crewData={crew} />)}
      {!isKnown && <CrewPlaceholder page={page} />}
      {isKnown && crewchats.length === 0 && (
        <CenteredArea>
          <EmptyState text={strings.created_crew_chat_list_empty} drawing="balloons" />
        </CenteredArea>
      )}
    </ScrolledContent>
  );
}

const styles = StyleSheet.create({
  create: { paddingTop: 16, paddingHorizontal: 20, paddingBottom: 12 },
});
