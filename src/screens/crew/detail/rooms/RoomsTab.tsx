import { StyleSheet, View } from 'react-native';
import { ActionButton } from '@/components/basic/ActionButton';
import { EmptyState } from '@/components/list/ListState';
import { FreeArea } from '@/components/page/FreeArea';
import { ScrolledContent } from '@/components/page/ScrolledContent';
import { strings } from '@/foundation/strings';
import { BeforeCrew } from '../BeforeCrew';
import type { CrewPage } from '../useCrewPage';
import { CrewChatRoomListItem } from './CrewChatRoomListItem';

const MOST = 3;

type RoomsTabProps = { page: CrewPage; onCreate: () => void };

/** Where the crew talks. */
export function RoomsTab({ page, onCreate }: RoomsTabProps) {
  const { crew, isOwner, isRefreshing, refresh } = page;
  const { crewchats = [] } = crew ?? {};
  const isKnown = page.state === 'loaded' || crewchats.length > 0;
  return (
    <ScrolledContent refresh={{ isRefreshing, onRefresh: refresh }}>
      {isOwner && crewchats.length < MOST && (
        <View style={styles.create}>
          <ActionButton icon="chat" text={strings.create_chat} onPress={onCreate} />
        </View>
      )}
      {crew &&
        crewchats.map((room) => <CrewChatRoomListItem key={room.id} data={room} crewData={crew} />)}
      {!isKnown && <BeforeCrew page={page} />}
      {isKnown && crewchats.length === 0 && (
        <FreeArea>
          <EmptyState text={strings.created_crew_chat_list_empty} drawing="tent" />
        </FreeArea>
      )}
    </ScrolledContent>
  );
}

const styles = StyleSheet.create({
  create: { paddingTop: 16, paddingHorizontal: 20, paddingBottom: 12 },
});
