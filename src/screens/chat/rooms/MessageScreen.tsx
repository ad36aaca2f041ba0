import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { MessageRoomCrewListItem } from './MessageRoomCrewListItem';
import { MessageRoomProductListItem } from './MessageRoomProductListItem';
import { RoomList } from './RoomList';
import { useRooms } from './useRooms';

/** The tab with all chats, of trades and crews. */
export const MessageScreen = observer(function MessageScreen() {
  const rooms = useRooms();
  const [isScrolled, setIsScrolled] = useState(false);
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <View style={[styles.header, { marginTop: top }, isScrolled && styles.scrolled]}>
        <Heading style={typeScale.section}>{strings.message}</Heading>
      </View>
      <RoomList
        {...rooms}
        emptyText={strings.message_empty}
        onScroll={(offset) => setIsScrolled(offset > 0)}
        renderRoom={(room) =>
          room.room_type === 'crew' ? (
            <MessageRoomCrewListItem roomData={room} crewChatData={room.crewchat} />
          ) : (
            <MessageRoomProductListItem type="message" roomData={room} productData={room.product} />
          )
        }
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  header: {
    height: 56,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$white,
  },
  scrolled: { borderBottomColor: colors.$gray90_dark },
});
