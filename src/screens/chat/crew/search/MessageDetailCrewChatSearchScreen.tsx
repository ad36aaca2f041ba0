import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getSearchesRoomsRoomidMessages } from '@/api/chats';
import { SearchBar } from '@/components/search/SearchBar';
import { colors } from '@/foundation/colors';
import { SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import type { ChatMessage } from '@/records';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { useLeaveOnRefusal } from '@/ui/list/useLeaveOnRefusal';
import { useListTop } from '@/ui/list/useListTop';
import { PageContent } from '@/ui/page/PageContent';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { MessageChatCardListItem } from '../MessageChatCardListItem';
import { useDeletions } from '../useDeletions';
import { SearchHistory } from './SearchHistory';

/** Searches the messages of a crew's chat. */
export const MessageDetailCrewChatSearchScreen = observer(
  function MessageDetailCrewChatSearchScreen() {
    const { SearchStore } = useStore();
    const [{ crewChatData }] = useScreenParams(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH);
    const roomId = crewChatData?.room_id ?? '';
    const [keyword, setKeyword] = useState('');
    const [isScrolled, setIsScrolled] = useState(false);
    const messages = usePagedList<ChatMessage>(
      {
        name: 'getSearchesRoomsRoomidMessages',
        read: async (config) => {
          const answer = await getSearchesRoomsRoomidMessages(roomId, config);
          // Only successful searches are added to the history.
          if (answer.status === 200) {
            SearchStore.addChatSearchKeyword(String(config.params?.keyword));
          }
          return answer;
        },
        keepsRows: true,
        onFailure: useLeaveOnRefusal(),
      },
      keyword ? { keyword } : null,
    );
    useDeletions(messages);
    const listTop = useListTop<LegendListRef>();
    const { isLoaded } = messages;
    useEffect(() => {
      if (isLoaded) listTop.scrollToTop(false);
    }, [isLoaded, listTop.scrollToTop]);
    return (
      <View style={styles.screen}>
        <View style={[styles.head, isScrolled && styles.lined]}>
          <SearchBar
            searchedKeyword={keyword}
            submitSearch={setKeyword}
            clearKeyword={() => setKeyword('')}
          />
        </View>
        <AboveKeyboard style={styles.content}>
          <PageContent hasFoot={false} onScrolledAway={setIsScrolled}>
            {keyword ? (
              <PagedListView
                list={messages}
                listTop={listTop}
                emptyText={strings.crew_chat_message_search_empty_result}
                drawing="compass"
                estimatedItemSize={150}
                extraData={keyword}
                renderItem={({ item }) => (
                  <MessageChatCardListItem
                    screen="search"
                    roomId={roomId}
                    data={item}
                    keyword={keyword}
                  />
                )}
              />
            ) : (
              <SearchHistory onSearch={setKeyword} />
            )}
          </PageContent>
        </AboveKeyboard>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  head: { borderBottomWidth: 1, borderBottomColor: 'transparent' },
  lined: { borderBottomColor: colors.$gray90_dark },
  content: { flex: 1 },
});
